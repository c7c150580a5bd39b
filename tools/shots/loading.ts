import { LoadingMgr } from '@/ui/LoadingMgr';
import { openStage, patiently } from '../shot/screens';
import type { Shot } from '../shot/shot';

const loading: Shot = async (setting) => {
  await openStage(setting);
  LoadingMgr.show();
  await patiently(() => LoadingMgr.loadingComp !== null, setting.skip);
  await setting.skip(0.9);
};
export default loading;
