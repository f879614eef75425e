import { xor } from "es-toolkit";
import { useMemo, useState } from "react";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { buildArrayIndex, buildRoots, type SchemaPathNode } from "./schema-path-tree";

export interface TreeRow {
  node: SchemaPathNode;
  depth: number;
  /** For each level above, whether the line to a later row goes on past this one. */
  guides: boolean[];
  isLast: boolean;
  isExpandable: boolean;
  isExpanded: boolean;
}

/** The same for every element of a list, so that what was open stays open when another index is chosen. */
const getExpansionKey = ({ kind, path }: SchemaPathNode): string => `${kind}:${path.replace(/\[\d+\]/g, "[]")}`;

function getChildren(node: SchemaPathNode, indexes: ReadonlyMap<string, number>): SchemaPathNode[] {
  if (node.kind === "array") return [buildArrayIndex(node, indexes.get(node.path) ?? node.defaultIndex)];
  return node.kind === "primitive" ? [] : node.children;
}

interface TreeState {
  /** Steps start expanded, all else collapsed. */
  toggled: readonly string[];
  indexes: ReadonlyMap<string, number>;
}

export function listRows(nodes: readonly SchemaPathNode[], state: TreeState, parents: boolean[] = []): TreeRow[] {
  return nodes.flatMap((node, at) => {
    const children = getChildren(node, state.indexes);
    const isExpandable = node.kind !== "array-index" && children.length > 0;
    const isExpanded = isExpandable
      ? state.toggled.includes(getExpansionKey(node)) !== (node.kind === "step")
      : children.length > 0;
    const isLast = at === nodes.length - 1;
    return [
      { node, depth: parents.length, guides: parents, isLast, isExpandable, isExpanded },
      ...(isExpanded ? listRows(children, state, [...parents, !isLast]) : []),
    ];
  });
}

/** The visible rows of the sources' values, which rows are open, and which element of each list is shown. */
export function useSchemaTree(sources: readonly VariableSource[]) {
  const [toggled, setToggled] = useState<string[]>([]);
  const [indexes, setIndexes] = useState<ReadonlyMap<string, number>>(new Map());
  const roots = useMemo(() => buildRoots(sources), [sources]);
  return {
    rows: listRows(roots, { toggled, indexes }),
    toggle: (node: SchemaPathNode) => setToggled((before) => xor(before, [getExpansionKey(node)])),
    selectIndex: (arrayPath: string, index: number) => setIndexes((before) => new Map(before).set(arrayPath, index)),
  };
}
