import { Component, Slider, Toggle } from '@/engine';
import { withParts } from './withParts';
import { AudioMgr, AudioSetting } from './AudioMgr';

/** The volumes and switches of effects, music and vibration, for every screen that offers them. */
export class SoundSettings extends withParts(Component, {
  soundSilder: Slider,
  musicSilder: Slider,
  swichSoundBtn: Toggle,
  swichMusicBtn: Toggle,
  swichZhenDongBtn: Toggle,
}) {
  override onLoad(): void {
    this.swichSoundBtn.node.on('toggle', ({ checked }) => AudioMgr.switchEffect(checked));
    this.swichMusicBtn.node.on('toggle', ({ checked }) => AudioMgr.switchMusic(checked));
    this.swichZhenDongBtn.node.on('toggle', ({ checked }) => AudioMgr.switchShake(checked));
    this.soundSilder.node.on('slide', this.soundSliderChange, this);
    this.musicSilder.node.on('slide', this.musicSliderChange, this);
    // Play a click as a sample of the new volume.
    this.soundSilder.node.on('touchend', () => AudioMgr.playEffect('Click'));
  }

  override onEnable(): void {
    const setting = AudioMgr.setting ?? new AudioSetting();
    this.soundSilder.progress = setting.effectVolume;
    this.musicSilder.progress = setting.musicVolume;
    this.swichSoundBtn.checked = setting.effectOn;
    this.swichMusicBtn.checked = setting.musicOn;
    this.swichZhenDongBtn.checked = setting.shakeOn;
  }

  /** Moving the slider also switches the sound on, or off at 0. */
  private soundSliderChange({ progress }: Slider): void {
    AudioMgr.setEffectVolume(progress);
    this.swichSoundBtn.checked = AudioMgr.effectOn;
  }

  private musicSliderChange({ progress }: Slider): void {
    AudioMgr.setMusicVolume(progress);
    if (AudioMgr.musicOn) AudioMgr.resumeMusic();
    else AudioMgr.pauseMusic();
    this.swichMusicBtn.checked = AudioMgr.musicOn;
  }
}
