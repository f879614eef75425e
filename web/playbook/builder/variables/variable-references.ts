import type { SchemaNode, VariableSource } from "@/services/skill-builder/variable-source";
import { getLeafLabel, getPathInSource, type PathSegment, parsePath } from "./variable-path";

/** A text refers to a value of an earlier step as `${path}`. */
export interface VariableReference {
  type: "variable";
  /** The path as written. */
  id: string;
  label: string;
  displayName?: string;
  valueType: string;
  sourceLabel: string;
  pathInSource: string;
  pathSegments: PathSegment[];
}

export type TextSegment = { type: "text"; text: string } | VariableReference;

const REFERENCE = /\$\{([^}]*)\}/;

export const writeReference = (path: string): string => `\${${path}}`;

export const isArraySchema = ({ type, items }: SchemaNode): boolean => type === "array" || items !== undefined;
export const getValueType = (schema: SchemaNode): string => schema.type ?? (schema.items ? "array" : "unknown");

function enter(schema: SchemaNode, segment: PathSegment): SchemaNode | undefined {
  if (segment.type === "index") return Array.isArray(schema.items) ? schema.items[segment.index] : schema.items;
  const { properties = {} } = schema;
  return Object.hasOwn(properties, segment.key) ? properties[segment.key] : undefined;
}

/** Returns nothing for a path that names no value of the sources. The whole of an object output is none. */
function resolveReference(path: string, sources: readonly VariableSource[]): VariableReference | undefined {
  const pathSegments = parsePath(path);
  const [first, ...inside] = pathSegments ?? [];
  const source = sources.find(({ taskReferenceName: key }) => first?.type === "property" && first.key === key);
  if (!pathSegments || !source) return;
  if (inside.length === 0 && !isArraySchema(source.schema) && source.schema.type === "object") return;
  const schema = inside.reduce<SchemaNode | undefined>(
    (reached, segment) => reached && enter(reached, segment),
    source.schema,
  );
  if (!schema || (isArraySchema(source.schema) && inside[0]?.type === "property")) return;
  return {
    type: "variable",
    id: path,
    label: getLeafLabel(pathSegments),
    ...(schema.displayLabel && { displayName: schema.displayLabel }),
    valueType: getValueType(schema),
    sourceLabel: source.displayName,
    pathInSource: getPathInSource(pathSegments),
    pathSegments,
  };
}

/** Splits a text at its references. One that names nothing stays text. */
export function tokenize(text: string, sources: readonly VariableSource[]): TextSegment[] {
  const segments: TextSegment[] = [];
  const addText = (piece: string) => {
    const last = segments.at(-1);
    if (last?.type === "text") last.text += piece;
    else if (piece) segments.push({ type: "text", text: piece });
  };
  // With a group in the pattern, every second part is the content of a reference.
  for (const [at, part] of text.split(REFERENCE).entries()) {
    const reference = at % 2 === 1 ? resolveReference(part, sources) : undefined;
    if (reference) segments.push(reference);
    else addText(at % 2 === 1 ? writeReference(part) : part);
  }
  return segments;
}

export const listReferences = (text: string, sources: readonly VariableSource[]): VariableReference[] =>
  tokenize(text, sources).filter((segment) => segment.type === "variable");

/** Whether the text refers to an object or a list, which have no place in a line of text. */
export const hasStructuredReference = (text: string, sources: readonly VariableSource[]): boolean =>
  listReferences(text, sources).some(({ valueType }) => valueType === "object" || valueType === "array");
