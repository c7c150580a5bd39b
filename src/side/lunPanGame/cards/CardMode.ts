import { Button, Label, Node } from '@/engine';
import { EventMgr } from '@/core/EventMgr';
import { composed } from '@/core/LocalizationManager';
import { bindings } from '@/ui/BaseUIBindings';
import { TipMgr } from '@/ui/TipMgr';
import { ScratchCardGame_TestDragon } from '../chain/ScratchCardGame_TestDragon';
import { AREA_SKILLS } from '../shots/skills';
import { FLARE_SECONDS } from '../TurnHero';
import { TURN_PARTS, TurnMode } from '../TurnMode';
import { CardBoard } from './CardBoard';
import { Loadout, type CardVolley } from './Loadout';
import { PerkDeck } from './PerkDeck';
import { applyPerk } from './perkEffects';
import { isPerk, RAGE_PERK, type CardData, type Perk } from './perks';
import type { CardRules } from './rules';

/** The parts that `cardGame` lays out. `CardListMask` keeps touches from the cards. */
export const CARD_PARTS = {
  ...TURN_PARTS,
  testDragon: ScratchCardGame_TestDragon,
  CardList: CardBoard,
  CardListMask: Node,
  openGameBtn: Button,
  rageLabel: Label,
} as const;

export class CardMode_UIBindings extends bindings(CARD_PARTS) {}

/** A frozen chain's part of the turn. */
const FROZEN_SECONDS = 1;
/**
 * After this many volleys the grub rages, more in every turn. Otherwise freezes and knock-backs could hold it off
 * forever while its HP multiply.
 */
const PATIENT_TURNS = 48;

/** A mode in which the player opens covered cards, whose perks all take effect with the next volley. */
export abstract class CardMode<U extends CardMode_UIBindings = CardMode_UIBindings> extends TurnMode<U> {
  loadout!: Loadout;
  deck!: PerkDeck;
  /** The perks that are opened but not yet applied, in opening order. */
  readonly ScratchCard_OpenList: Perk[] = [];

  protected override readonly openingSounds = [
    'sound/cp_guakai',
    'sound/ddl_chuokai',
    'sound/cp_citiao',
    'sound/death',
  ];
  protected abstract readonly rules: CardRules;
  /** The chain has marched since its last snapshot. */
  private hasMoved = true;

  /** The player has opened a card. A perk is in `ScratchCard_OpenList` already. */
  protected abstract onCardOpened(data: CardData, card: Node): void;

  get controlData(): CardRules['control'] {
    return this.rules.control;
  }

  get board(): CardBoard {
    return this.auto_ui.CardList;
  }

  protected get chainRows(): CardRules['chainRows'] {
    return this.rules.chainRows;
  }

  override onEnable(): void {
    EventMgr.addEventListener('ScratchCard_Open', this.ScratchCard_Open, this);
  }

  override onDisable(): void {
    EventMgr.rmEventListener('ScratchCard_Open', this.ScratchCard_Open, this);
  }

  /** Replaces the cards on the board with a new deck. */
  deal(): void {
    this.board.deal(this.deck.GetCiTiao());
  }

  protected override initData(): void {
    super.initData();
    this.loadout = new Loadout(this.rules);
    this.deck = new PerkDeck(this.rules);
    this.deal();
    this.showRage();
  }

  protected beginTurn(): void {
    if (this.boshuId > 0) this.deck.AddProbability();
    if (this.hasMoved) this.chain.takeSnapshot();
    this.chain.dragonSpeedScale = 1;
    this.auto_ui.CardListMask.active = false;
    this.showRage();
    TipMgr.showToast('游戏开始');
  }

  /** Applies the opened perks and fires. The chain's step follows. */
  protected onOpenGame(): void {
    this.boshuId++;
    this.isLocked = true;
    this.auto_ui.CardListMask.active = true;
    for (const card of this.board.cards) card.onVolley();
    for (const perk of this.ScratchCard_OpenList.splice(0)) applyPerk(this, perk);
    this.chain.showFrozen(this.loadout.bingdongCount > 0);
    const volley = this.loadout.takeVolley();
    this.fire(volley);
    this.scheduleOnce(this.endTurn, (volley.rounds - 1) * this.controlData.playercd + this.rules.stepDelay);
  }

  /** A raging grub takes one more rage card in every turn. */
  protected override moveChain(): number {
    const rage = [...this.rules.perks.values()].find(({ name }) => name === RAGE_PERK)!;
    for (let turn = PATIENT_TURNS; turn < this.boshuId; turn++) applyPerk(this, rage);
    this.hasMoved = this.loadout.bingdongCount === 0;
    if (this.hasMoved) return super.moveChain();
    this.loadout.bingdongCount--;
    return FROZEN_SECONDS;
  }

  protected override ontestBtn(): void {
    this.chain.RepelMonster();
  }

  /** Shows how many turns are left until the grub rages, or how strongly it rages in this one. */
  private showRage(): void {
    const turnsLeft = PATIENT_TURNS - this.boshuId;
    this.auto_ui.rageLabel.say(
      turnsLeft > 0 ? composed('{1}回合后狂暴', [turnsLeft]) : composed('怪物狂暴x{1}', [1 - turnsLeft]),
    );
  }

  private ScratchCard_Open(data: CardData, card: Node): void {
    if (isPerk(data)) this.ScratchCard_OpenList.push(data);
    this.onCardOpened(data, card);
  }

  private fire({ skill, rounds, offsets, damage }: CardVolley): void {
    const { playerNode: hero, cannon } = this.auto_ui;
    const { playercd } = this.controlData;
    const shootOne = () => {
      if (this.mgr.IsGameOver) return;
      for (const offset of offsets) cannon.shoot(this.rules.bulletPrefab, damage, offset);
      this.mgr.playSound('cp_atk');
    };
    if (skill) cannon.cast(AREA_SKILLS[skill.id]!, skill.damage);
    this.schedule(shootOne, playercd, rounds - 1);
    hero.attack();
    hero.flare('cp_citiao');
    this.scheduleOnce(() => hero.ceaseFire(), Math.max(FLARE_SECONDS, rounds * playercd));
  }
}
