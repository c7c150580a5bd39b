import { Camera, clock, Component, point, random, stopTweens, tween, type Alarm } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { withParts } from '@/ui/withParts';

/** The duration of a zoom in seconds. */
const ZOOM = 0.5;

/** The scene's two cameras: a fixed one for the screens, and a zoomable one for battles. */
export class MultiCameraComponet extends withParts(Component, { mainCamera: Camera, gameCamera: Camera }) {
  /**
   * The battle camera's target zoom, set before its animation ends. Below 1, more of the field is visible.
   */
  static camScale = 1;
  /** Null if the scene has no battle camera. */
  static gameCamera: Camera | null = null;

  private _shakeIntervalId: Alarm | null = null;
  private readonly rest = point();

  override onLoad(): void {
    MultiCameraComponet.gameCamera = this.gameCamera;
    this.gameCamera.orthoHeight = this.mainCamera.orthoHeight;
    EventMgr.addEventListener(EVENT_TYPE.Game_Camera_Change, this.setCameraView, this);
    EventMgr.addEventListener(EVENT_TYPE.Game_Camera_Shark, this.cameraShark, this);
  }

  override onDestroy(): void {
    EventMgr.rmEventListener(EVENT_TYPE.Game_Camera_Change, this.setCameraView, this);
    EventMgr.rmEventListener(EVENT_TYPE.Game_Camera_Shark, this.cameraShark, this);
    this._shakeIntervalId?.cancel();
    if (MultiCameraComponet.gameCamera === this.gameCamera) MultiCameraComponet.gameCamera = null;
  }

  setCameraView(scale = 1): void {
    MultiCameraComponet.camScale = scale;
    stopTweens(this.gameCamera);
    tween(this.gameCamera)
      .to(ZOOM, { orthoHeight: this.mainCamera.orthoHeight / scale })
      .start();
  }

  /** Shakes the camera `frequency` times a second, by up to `magnitude` units. */
  cameraShark(duration = 0.5, magnitude = 5, frequency = 10, decay = true): void {
    const { node } = this.gameCamera;
    // If a shake is already running, keep its rest position.
    if (this._shakeIntervalId) this._shakeIntervalId.cancel();
    else Object.assign(this.rest, node.position);
    const period = 1 / frequency;
    let elapsed = 0;
    this._shakeIntervalId = clock.every(period * 1000, () => {
      elapsed += period;
      const isOver = elapsed > duration - period / 1000;
      const amplitude = isOver ? 0 : magnitude * (decay ? 1 - elapsed / duration : 1);
      const jolt = () => (random.next() * 2 - 1) * amplitude;
      node.setPosition(this.rest.x + jolt(), this.rest.y + jolt());
      if (!isOver) return;
      this._shakeIntervalId!.cancel();
      this._shakeIntervalId = null;
    });
  }
}
