import { Prefab, type NodeSpec } from '@/engine';

const OWN = /^common\/ui\//;

function moved(spec: NodeSpec): NodeSpec {
  return {
    ...spec,
    components: spec.components.map(({ type, props }) => {
      const path = props.path;
      return typeof path === 'string'
        ? { type, props: { ...props, path: path.replace(OWN, 'resources/ui/') } }
        : { type, props };
    }),
    children: spec.children.map(moved),
  };
}

/** For what may be shown before the bundle "common" is there: the same shapes out of the built-in bundle. */
export const early = ({ root }: Prefab): Prefab => new Prefab(moved(root));
