/*
 * Turns the schemas of the sources into a tree of nodes, each with the path by which a text can
 * refer to it. Building starts at the steps and recurses through properties and list elements,
 * adding one segment per level. It all happens at once, so a schema has to be finite. Only the
 * element rows of lists are made separately, for an index chosen later, from data that the list's
 * node keeps.
 */
import type { SchemaNode, VariableSource } from "@/services/skill-builder/variable-source";
import { isPathName, type PathSegment, toPath } from "./variable-path";
import { getValueType, isArraySchema } from "./variable-references";

interface NodeBase {
  /**
   * The property name, the step's reference name or the index; for a list directly inside a list
   * it is the whole path.
   */
  key: string;
  valueType: string;
  displayLabel?: string;
  /**
   * The written form of pathSegments; both have to be built from the same segments.
   */
  path: string;
  pathSegments: PathSegment[];
}

interface ItemMetadata {
  valueType: string;
  kind: "object" | "array" | "primitive";
  format?: string;
}

interface StepNode extends NodeBase {
  kind: "step";
  children: SchemaPathNode[];
}
interface ObjectNode extends NodeBase {
  kind: "object";
  children: SchemaPathNode[];
}
export interface ArrayNode extends NodeBase {
  kind: "array";
  defaultIndex: number;
  /**
   * Has an entry 0 alone when one schema serves all elements, one entry per position when each has
   * its own, and none when the elements are not described.
   */
  childrenByIndex: Record<number, SchemaPathNode[]>;
  itemMetadataByIndex: Record<number, ItemMetadata>;
  /** The schema of every element; none when each position has its own. */
  itemSchema?: SchemaNode;
}
/** The element at the chosen index of a list. */
export interface ArrayIndexNode extends NodeBase {
  kind: "array-index";
  format?: string;
  itemKind: ItemMetadata["kind"];
  parentArrayPath: string;
  selectedIndex: number;
  children: SchemaPathNode[];
}
interface PrimitiveNode extends NodeBase {
  kind: "primitive";
  format?: string;
}

/** A row in the tree of values that a text can refer to. */
export type SchemaPathNode = StepNode | ObjectNode | ArrayNode | ArrayIndexNode | PrimitiveNode;

function getKind(schema: SchemaNode): ItemMetadata["kind"] {
  // Everything that is neither a list nor of type "object" counts as primitive, including a schema
  // without a type.
  if (isArraySchema(schema)) return "array";
  return schema.type === "object" ? "object" : "primitive";
}

/**
 * A property whose name cannot be written in a path is left out along with all that lies below it.
 * A schema without properties gives no rows.
 */
const listProperties = ({ properties = {} }: SchemaNode, parent: readonly PathSegment[]): SchemaPathNode[] =>
  Object.entries(properties)
    .filter(([key]) => isPathName(key))
    .map(([key, schema]) => buildNode(key, schema, [...parent, { type: "property", key }]));

/** The rows below an element of a list. An element that is a list itself has no name, so its own row stands there. */
function listItemChildren(schema: SchemaNode, segments: PathSegment[]): SchemaPathNode[] {
  return isArraySchema(schema) ? [buildNode(toPath(segments), schema, segments)] : listProperties(schema, segments);
}

function buildArray(base: NodeBase, { items }: SchemaNode): ArrayNode {
  // Brings the three forms of `items` into one: a schema per position, a single schema, or none.
  const schemas = Array.isArray(items) ? items : items ? [items] : [];
  const toEntries = <Value>(read: (schema: SchemaNode, index: number) => Value): Record<number, Value> =>
    Object.fromEntries(schemas.map((schema, index) => [index, read(schema, index)]));
  return {
    ...base,
    kind: "array",
    defaultIndex: 0,
    childrenByIndex: toEntries((schema, index) =>
      listItemChildren(schema, [...base.pathSegments, { type: "index", index }]),
    ),
    itemMetadataByIndex: toEntries((schema) => ({
      valueType: getValueType(schema),
      kind: getKind(schema),
      ...(schema.format && { format: schema.format }),
    })),
    ...(items && !Array.isArray(items) && { itemSchema: items }),
  };
}

function buildNode(key: string, schema: SchemaNode, pathSegments: PathSegment[]): SchemaPathNode {
  const base: NodeBase = {
    key,
    valueType: getValueType(schema),
    ...(schema.displayLabel && { displayLabel: schema.displayLabel }),
    path: toPath(pathSegments),
    pathSegments,
  };
  const kind = getKind(schema);
  if (kind === "array") return buildArray(base, schema);
  if (kind === "object") return { ...base, kind, children: listProperties(schema, pathSegments) };
  return { ...base, kind, ...(schema.format && { format: schema.format }) };
}

/**
 * Builds the row of one element. For "ticket.tags" with strings as elements and index 12, there is
 * no entry 12, but the shared schema lets entry 0 stand in: the type is string and the path
 * "ticket.tags[12]". The children are then built anew, because the prepared ones carry the index 0
 * in their paths. Where each position has its own schema, an index past the last one gives an
 * unknown primitive without children.
 */
export function buildArrayIndex(array: ArrayNode, index: number): ArrayIndexNode {
  const { itemSchema, itemMetadataByIndex, childrenByIndex } = array;
  const pathSegments: PathSegment[] = [...array.pathSegments, { type: "index", index }];
  const {
    valueType,
    kind: itemKind,
    format,
  } = itemMetadataByIndex[index] ??
    (itemSchema && itemMetadataByIndex[0]) ?? { valueType: "unknown", kind: "primitive" as const };
  return {
    kind: "array-index",
    key: String(index),
    valueType,
    ...(format && { format }),
    itemKind,
    path: toPath(pathSegments),
    pathSegments,
    parentArrayPath: array.path,
    selectedIndex: index,
    children: childrenByIndex[index] ?? (itemSchema ? listItemChildren(itemSchema, pathSegments) : []),
  };
}

/** Returns the root of each source. An output without names of its own is the only row below its step. */
export const buildRoots = (sources: readonly VariableSource[]): SchemaPathNode[] =>
  sources.map(({ taskReferenceName: key, displayName, schema }) => {
    // The step's name is the first segment of all paths below it, which is how a picked path is
    // matched to its source. An output that is not an object gets a child with the same path as
    // the step, and only the kind tells the two apart.
    const pathSegments: PathSegment[] = [{ type: "property", key }];
    return {
      kind: "step",
      key,
      valueType: getValueType(schema),
      displayLabel: displayName,
      path: key,
      pathSegments,
      children:
        getKind(schema) === "object" ? listProperties(schema, pathSegments) : [buildNode(key, schema, pathSegments)],
    };
  });
