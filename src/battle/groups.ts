import { contactGroups } from '@/engine';

declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    body: true;
    bullet: true;
    /** What passes through everything. */
    nopeng: true;
  }
}

contactGroups.meet('body', 'bullet');
