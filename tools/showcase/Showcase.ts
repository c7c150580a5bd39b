/*
 * Keeps one tab, one search text and the exhibits that match both. The start, a tab change and an
 * edited search box all lead to list, which rebuilds the visible part and stores the matches. A
 * tapped card sends back its index among them, and present plays the sound or opens the enlarged
 * view. begin has to run before a tab other than widgets is listed, because it supplies the
 * exhibits.
 */
import {
  Component,
  EditBox,
  instantiate,
  Label,
  Node,
  ScrollView,
  sound,
  Toggle,
  type Button,
  type SoundClip,
} from '@/engine';
import { withParts } from '@/ui/withParts';
import { card } from './card';
import { closeUp } from './CloseUp';
import type { Exhibit, Exhibits } from './exhibits';
import type { Visit } from './open';
import { Shelf } from './Shelf';
import { tabNames, TABS, type Tab } from './tabs';

/** The showcase page: tabs, search and card taps. */
export class Showcase extends withParts(Component, {
  titles: Node,
  tabs: Node,
  search: EditBox,
  /** The status line under the search box: the number of matches, or the last action. */
  said: Label,
  shelf: Shelf,
  panels: ScrollView,
}) {
  private exhibits!: Exhibits;
  private tab: Tab = 'widgets';
  /**
   * The text that the current list was built for.
   */
  private searched = '';
  /**
   * Matches in card order, so a card's index is valid until the next list call. Empty on the
   * widgets tab.
   */
  private found: readonly Exhibit[] = [];

  begin(exhibits: Exhibits, { tab, find = '', open }: Visit): void {
    this.exhibits = exhibits;
    // A missing or unknown tab name falls back to widgets.
    this.tab = tabNames.find((name) => name === tab) ?? 'widgets';
    this.tabs.getChildByName(this.tab)!.getComponent(Toggle)!.checked = true;
    this.search.string = find;
    this.list();
    // Only the first match is opened. On the widgets tab nothing is, as `found` is empty there.
    if (open && this.found.length > 0) this.present(this.found[0]);
  }

  /**
   * Polls the box, so both typed text and text set from code are noticed. list stores the text in
   * `searched`, which stops it from running again on the next update.
   */
  override update(): void {
    if (this.search.string !== this.searched) this.list();
  }

  /**
   * The tab's node name is the tab itself. The search is emptied before listing, so the new tab
   * starts unfiltered.
   */
  turnTo({ node }: Toggle): void {
    this.tab = node.name as Tab;
    this.search.string = '';
    sound.stopMusic();
    this.list();
  }

  tapCard(_: Button, index: string): void {
    this.present(this.found[Number(index)]);
  }

  private list(): void {
    const { tab } = this;
    this.searched = this.search.string;
    // Case and outer spaces are ignored, and an empty search fits every name.
    const fits = (name: string) => name.toLowerCase().includes(this.searched.trim().toLowerCase());
    for (const title of this.titles.children) title.active = title.name === tab;
    this.panels.node.active = tab === 'widgets';
    this.shelf.node.active = tab !== 'widgets';
    if (tab === 'widgets') {
      const panels = this.panels.content!.children;
      for (const panel of panels) panel.active = fits(panel.name);
      this.found = [];
      this.count(panels.filter(({ active }) => active).length, panels.length);
      return;
    }
    this.found = this.exhibits[tab].filter(({ path }) => fits(path));
    // Cards are handed over as functions, so a prefab is built only when the shelf needs it. The
    // index travels as text and comes back through tapCard.
    this.shelf.show(
      this.found.map(
        (exhibit, i) => () =>
          card(exhibit, TABS[tab].cards, { component: this, method: 'tapCard', text: `${i}` }),
      ),
    );
    this.count(this.found.length, this.exhibits[tab].length);
  }

  private count(found: number, all: number): void {
    this.said.string = found === all ? `${all} in all` : `${found} of ${all}`;
  }

  private present(exhibit: Exhibit): void {
    this.said.string = exhibit.path;
    if (exhibit.sound) play(exhibit.sound);
    else this.node.addChild(instantiate(closeUp(exhibit)));
  }
}

/** A second tap stops music. */
function play(clip: SoundClip): void {
  // Clips without marks play as effects; those with marks count as music, and only the one now
  // playing is stopped by a tap.
  if (!clip.marks) sound.playEffect(clip);
  else if (sound.musicPlays && sound.music === clip) sound.stopMusic();
  else sound.playMusic(clip);
}
