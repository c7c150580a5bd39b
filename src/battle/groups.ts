import { contactGroups } from '@/engine';

declare module '@/engine/contacts/groups' {
  interface ContactGroups {
    body: true;
    bullet: true;
    /** What passes through everything. */
    nopeng: true;
  }
}

// Contacts are looked for by place: no finer groups are needed to keep distant bodies and bullets apart.
contactGroups.meet('body', 'bullet');
