import { Label, Node } from '@/engine';
import { EventMgr } from '@/core/EventMgr';
import { composed } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { bindings } from '@/ui/BaseUIBindings';
import { CARD_PARTS, CardMode } from './CardMode';
import { isPerk, type CardData } from './perks';
import { pokeRules } from './rules';
import { ScratchCard_CardNodeItem2 } from './ScratchCard_CardNodeItem2';
import { Showcase, SHOWCASE_SECONDS } from './Showcase';

/** Here `openGameBtn` deals again. `SpriteSplash` dims the board while the turn plays out. */
export class ScratchCardGame2_UIBindings extends bindings({
  ...CARD_PARTS,
  OpenCountLabel: Label,
  ShowNode: Showcase,
  SpriteSplash: Node,
}) {}

/** The number of open cards from which the player may ask for a new deck. */
const REDEAL_FROM = 20;
/** Seconds from the end of a reveal until it is counted. */
const REVEAL_TAIL = 0.2;
const DIM_DELAY = 1;

/** Hole poking: one large deck lasts many turns, and the volley fires by itself after the turn's last poke. */
export class ScratchCardGame2 extends CardMode<ScratchCardGame2_UIBindings> {
  private readonly pokesPerTurn = Excel.zhibodongdongle(1)!.OpenCount;
  /** The reveals that this turn still waits for. Each comes a second after its poke. */
  OpenCount = this.pokesPerTurn;
  /** The pokes left in this turn. */
  OpenCount2 = this.pokesPerTurn;

  protected readonly rules = pokeRules();
  protected override readonly music = 'ddl_bgm';

  get blisters(): ScratchCard_CardNodeItem2[] {
    return this.board.node.getComponentsInChildren(ScratchCard_CardNodeItem2);
  }

  override onEnable(): void {
    super.onEnable();
    EventMgr.addEventListener('ShowCardListMask', this.ShowCardListMask, this);
    EventMgr.addEventListener('HideCardListMask', this.HideCardListMask, this);
  }

  override onDisable(): void {
    super.onDisable();
    EventMgr.rmEventListener('ShowCardListMask', this.ShowCardListMask, this);
    EventMgr.rmEventListener('HideCardListMask', this.HideCardListMask, this);
  }

  override deal(): void {
    // The turn still waits for a card that is fading.
    for (const card of this.blisters) card.finishFade();
    super.deal();
    for (const card of this.blisters) card.canPoke = () => this.OpenCount2 > 0;
    this.auto_ui.openGameBtn.node.active = false;
  }

  protected override initData(): void {
    super.initData();
    this.auto_ui.openGameBtn.node.on('click', () => this.isLocked || this.deal());
    this.setPokesLeft(this.pokesPerTurn);
  }

  protected override beginTurn(): void {
    super.beginTurn();
    this.auto_ui.SpriteSplash.active = false;
    this.setPokesLeft(this.pokesPerTurn);
  }

  protected onCardOpened(data: CardData, card: Node): void {
    const { openGameBtn, ShowNode } = this.auto_ui;
    this.OpenCount--;
    openGameBtn.node.active = this.board.cards.filter(({ isOpen }) => isOpen).length >= REDEAL_FROM;
    if (isPerk(data)) ShowNode.show(data, card);
    this.scheduleOnce(() => this.afterReveal(), (isPerk(data) ? SHOWCASE_SECONDS : 0) + REVEAL_TAIL);
  }

  private ShowCardListMask(data: CardData): void {
    this.setPokesLeft(this.OpenCount2 - 1);
    if (isPerk(data) || this.OpenCount2 === 0) this.auto_ui.CardListMask.active = true;
  }

  private HideCardListMask(): void {
    this.auto_ui.CardListMask.active = this.OpenCount2 === 0;
  }

  private afterReveal(): void {
    if (this.mgr.IsGameOver) return;
    this.board.showCounts();
    if (this.OpenCount === 0) {
      this.OpenCount = this.pokesPerTurn;
      this.onOpenGame();
      this.scheduleOnce(() => (this.auto_ui.SpriteSplash.active = true), DIM_DELAY);
    }
    // After a re-deal between two pokes, the deck runs out in the middle of a turn.
    if (this.board.cards.every(({ isOpen }) => isOpen)) this.deal();
  }

  private setPokesLeft(count: number): void {
    this.OpenCount2 = count;
    this.auto_ui.OpenCountLabel.say(composed('还可以戳{1}次', [count]));
  }
}
