import { Prefab, type NodeSpec } from '@/engine';

const COMMON_UI = /^common\/ui\//;

function withBuiltInShapes(spec: NodeSpec): NodeSpec {
  return {
    ...spec,
    components: spec.components.map(({ type, props }) => {
      const path = props.path;
      return typeof path === 'string'
        ? { type, props: { ...props, path: path.replace(COMMON_UI, 'resources/ui/') } }
        : { type, props };
    }),
    children: spec.children.map(withBuiltInShapes),
  };
}

/**
 * Points a prefab's UI shapes at the built-in bundle, so that it can be shown before the bundle "common" has
 * loaded.
 */
export const early = ({ root }: Prefab): Prefab => new Prefab(withBuiltInShapes(root));
