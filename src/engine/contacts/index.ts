export { BoxCollider } from './box';
export { CircleCollider } from './circle';
export { Body, Collider, type ContactEvents } from './collider';
export { physics } from './contacts';
export { contactGroups, type ContactGroup, type ContactGroups } from './groups';
export { PolygonCollider } from './polygon';
