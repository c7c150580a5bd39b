/** What the splash screen can say. */
export type Message = 'network' | 'graphics' | 'browser' | 'slow' | 'retry';

/**
 * Each language must supply every text: an entry that lacks one doesn't compile.
 */
type Messages = Readonly<Record<Message, string>>;

/**
 * A lookup by an arbitrary code may find nothing, which the type makes callers handle. `en` is
 * declared separately as always present, because it is the last resort.
 */
const MESSAGES: Readonly<Record<string, Messages | undefined>> & { readonly en: Messages } = {
  zh: {
    network: '游戏加载不出来，请检查网络后重试。',
    graphics: '这个浏览器无法显示游戏画面（需要 WebGL）。请开启硬件加速，或换一个浏览器。',
    browser: '这个浏览器的版本太旧，无法运行游戏。请更新浏览器或系统，或换一个浏览器。',
    slow: '网络较慢，游戏还在加载，请稍候。',
    retry: '重试',
  },
  hk: {
    network: '遊戲載入不了，請檢查網路後重試。',
    graphics: '這個瀏覽器無法顯示遊戲畫面（需要 WebGL）。請開啟硬體加速，或換一個瀏覽器。',
    browser: '這個瀏覽器的版本太舊，無法執行遊戲。請更新瀏覽器或系統，或換一個瀏覽器。',
    slow: '網路較慢，遊戲還在載入，請稍候。',
    retry: '重試',
  },
  en: {
    network: "The game isn't loading. Check your connection and try again.",
    graphics:
      "This browser can't draw the game: it needs WebGL. Turn on hardware acceleration, or use another browser.",
    browser: 'This browser is too old for the game. Update it or your system, or use another browser.',
    slow: 'The connection is slow. The game is still loading.',
    retry: 'Try again',
  },
  ja: {
    network: 'ゲームを読み込めません。通信環境を確認して、もう一度お試しください。',
    graphics:
      'このブラウザではゲームを表示できません（WebGLが必要です）。ハードウェアアクセラレーションを有効にするか、別のブラウザをお使いください。',
    browser:
      'このブラウザは古いため、ゲームを実行できません。ブラウザかシステムを更新するか、別のブラウザをお使いください。',
    slow: '通信が遅いようです。ゲームを読み込んでいますので、しばらくお待ちください。',
    retry: 'リトライ',
  },
  ko: {
    network: '게임을 불러올 수 없어요. 네트워크를 확인하고 다시 시도해 주세요.',
    graphics:
      '이 브라우저에서는 게임을 표시할 수 없어요(WebGL 필요). 하드웨어 가속을 켜거나 다른 브라우저를 사용해 주세요.',
    browser:
      '브라우저가 너무 오래되어 게임을 실행할 수 없어요. 브라우저나 시스템을 업데이트하거나 다른 브라우저를 사용해 주세요.',
    slow: '연결이 느려요. 게임을 계속 불러오는 중이에요.',
    retry: '다시 시도',
  },
};

function savedLanguage(): string {
  try {
    // Read directly, because this script can't import the game's own storage or language modules.
    return localStorage.getItem('local_key') ?? '';
  } catch {
    return ''; // Storage is blocked.
  }
}

/**
 * Tries the saved language, then the device's, then English. Without a saved one, `ja-JP` is cut
 * to `ja` and found, while `fr-FR` becomes `fr`, has no entry and ends in English.
 */
export function messageOf(kind: Message): string {
  const device = navigator.language.toLowerCase();
  // Only `zh`, `zh-cn` and `zh-hans-cn` select the simplified texts; any other Chinese tag, such
  // as `zh-tw`, gets `hk`. The pattern relies on the lower case above.
  const chinese = /^zh(-cn|-hans-cn)?$/.test(device) ? 'zh' : 'hk';
  const messages =
    MESSAGES[savedLanguage()] ?? MESSAGES[device.startsWith('zh') ? chinese : device.slice(0, 2)];
  return (messages ?? MESSAGES.en)[kind];
}
