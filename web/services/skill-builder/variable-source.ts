/** Describes a value that a step returns, in the terms of JSON Schema. */
export interface SchemaNode {
  /** "object", "array" or a primitive type. */
  type?: string;
  properties?: Record<string, SchemaNode>;
  /** One schema for all elements, or one for each fixed position. */
  items?: SchemaNode | SchemaNode[];
  displayLabel?: string;
  format?: string;
}

/** An earlier step of the workflow whose output can be used. */
export interface VariableSource {
  taskReferenceName: string;
  displayName: string;
  schema: SchemaNode;
}

/** A source as the builder names it. With a sample, its schema need only say what the sample doesn't show. */
export interface VariableSourceRecord {
  taskReferenceName: string;
  displayName: string;
  schema?: DeclaredSchema;
  sample?: unknown;
}

/** A JSON schema as a service declares it. */
export interface DeclaredSchema {
  type?: string | string[];
  title?: unknown;
  format?: unknown;
  properties?: Record<string, DeclaredSchema>;
  items?: DeclaredSchema | DeclaredSchema[];
}

type JsonObject = Record<string, unknown>;

const isObject = (value: unknown): value is JsonObject =>
  typeof value === "object" && value !== null && !Array.isArray(value);

function getSampleType(sample: unknown): string {
  if (sample === undefined) return "unknown";
  if (sample === null) return "null";
  return Array.isArray(sample) ? "array" : typeof sample;
}

const getDeclaredType = ({ type }: DeclaredSchema): string | undefined =>
  Array.isArray(type) ? (type.find((name) => name !== "null") ?? type[0]) : type;

const getOwn = <Value>(object: Record<string, Value>, key: string): Value | undefined =>
  Object.hasOwn(object, key) ? object[key] : undefined;

function buildProperties(sample: unknown, { properties = {} }: DeclaredSchema): SchemaNode["properties"] {
  const values = isObject(sample) ? sample : {};
  const keys = new Set([...Object.keys(values), ...Object.keys(properties)]);
  if (keys.size === 0) return;
  return Object.fromEntries(
    [...keys].map((key) => [key, buildSchemaFromSample(getOwn(values, key), getOwn(properties, key))]),
  );
}

function buildItems(sample: unknown, { items }: DeclaredSchema): SchemaNode["items"] {
  const elements: unknown[] = Array.isArray(sample) ? sample : [];
  if (Array.isArray(items)) return items.map((item, at) => buildSchemaFromSample(elements[at], item));
  return items || elements.length > 0 ? buildSchemaFromSample(elements[0], items) : undefined;
}

/** Describes a value by a sample of it. What is declared of it goes before what the sample shows. */
export function buildSchemaFromSample(sample: unknown, declared: DeclaredSchema = {}): SchemaNode {
  const type = getDeclaredType(declared) ?? getSampleType(sample);
  const properties = type === "object" ? buildProperties(sample, declared) : undefined;
  const items = type === "array" ? buildItems(sample, declared) : undefined;
  return {
    type,
    ...(typeof declared.title === "string" && { displayLabel: declared.title }),
    ...(typeof declared.format === "string" && { format: declared.format }),
    ...(properties && { properties }),
    ...(items && { items }),
  };
}
