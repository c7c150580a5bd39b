export { itemIcon as default } from '../../kit/itemIcon';
