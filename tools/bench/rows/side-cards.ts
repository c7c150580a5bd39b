/*
 * Repeats one large scratch-card volley on a timer, so that shots stay in flight while the turn
 * goes on.
 */
import { cardModeOf } from '../../side/turns/cardBot';
import { sideRow } from '../sideRow';

export default sideRow('scratch cards: the largest volley, 100 shots in five lanes', {
  game: 'scratch',
  async prepare(round) {
    const mode = cardModeOf(round.root);
    await round.play(5);
    Object.assign(mode.loadout, { bulletAtkCount: 5, bulletShootCount: 100 });
    // Must follow the change to the loadout, because this one volley is what the timer fires
    // again.
    const volley = mode.loadout.takeVolley();
    // Repeats the volley without ending the turn.
    mode.schedule(() => mode['fire'](volley), volley.rounds * mode.controlData.playercd, Infinity, 0);
    await round.play(2);
  },
  load: { shots: [(root) => root.find('bulletFather')!.children.length, 35] },
});
