import { Component, Label, Node, Sprite, tween, type Button } from '@/engine';
import { withParts } from '@/ui/withParts';
import { Game0Data } from '../Game0Data';
import { Game0Mgr } from '../Game0Mgr';

const GROW_SECONDS = 0.1;
/** The height of a skill's name on its card, when a description stands under it. */
export const SKILL_NAME_Y = 34;

/** Lets the player choose one of three skills. */
export class SelectPopup extends withParts(Component, { items: Node }) {
  /** The first offer is on show. A split ball can break another skill wall meanwhile. */
  private readonly offers: (readonly number[])[] = [];

  loadData(skillIds: readonly number[]): void {
    if (this.offers.push(skillIds) === 1) this.showOffer();
  }

  onClickItem({ node: item }: Button): void {
    const offer = this.offers.shift();
    if (!offer) return;
    Game0Mgr.Instance.skills.addSkill(offer[item.siblingIndex]);
    if (this.offers.length > 0) this.showOffer();
    else this.node.active = false;
  }

  private showOffer(): void {
    this.node.active = true;
    this.offers[0].forEach((id, i) => this.setItem(this.items.children[i], id));
    Game0Mgr.playCue('choice');
  }

  private setItem(item: Node, id: number): void {
    const { name, desc } = Game0Data.buffData(id);
    const title = item.find('name')!;
    const description = item.find('desc')!;
    title.getComponent(Label)!.string = name;
    description.getComponent(Label)!.string = desc;
    // A server's rows may only repeat their name as the description.
    description.active = desc !== name;
    title.y = description.active ? SKILL_NAME_Y : item.find('icon')!.y;
    Game0Mgr.loadIcon(item.find('icon')!.getComponent(Sprite)!, `skill_${id}`);
    const card = item.find('card')!;
    card.scaleY = 0;
    tween(card).to(GROW_SECONDS, { scaleY: 1 }).start();
  }
}
