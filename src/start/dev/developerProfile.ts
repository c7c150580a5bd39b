/*
 * Prepares a development start: the installer puts the `mg` shim in place, then registers a store
 * that needs no payment service.
 */
import { clock } from '@/engine';
import { ports } from '@/core/ports';
import { installMgShim } from '@/framework/libs/mgShim';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { installStore, type StoreHost } from '@/shop/installStore';

/**
 * Keeps order ids distinct when two purchases share a clock reading, as in `test-500-1` and
 * `test-500-2`.
 */
let orders = 0;

/** Delivers every purchase at once, without payment, and says so. */
const testStore: StoreHost = {
  buyProduct({ productID, success }) {
    ports.toast('测试商店：未付款，商品已发放');
    success?.(productID, `test-${clock.now()}-${++orders}`, 1);
  },
  restoreProducts: () => ports.toast('测试商店：没有可恢复的购买'),
  getProductInfo: () => null,
  loadProductInfo() {},
  checkFailOrders() {},
  checkSubscriptionStatus() {},
};

export function install(): void {
  PlatformMgr.mg = installMgShim();
  installStore(testStore);
}
