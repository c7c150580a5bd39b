import { contactGroups } from '@/engine';

declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    body: true;
    bullet: true;
    /** Collides with nothing. */
    nopeng: true;
  }
}

// The broad phase already skips distant pairs, so two groups are enough.
contactGroups.meet('body', 'bullet');
