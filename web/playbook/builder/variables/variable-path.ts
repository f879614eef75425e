/** A step on the way to a value inside the output of an earlier step of the workflow. */
export type PathSegment = { type: "property"; key: string } | { type: "index"; index: number };

const NAME = String.raw`[\p{L}\p{N}_@-]+`;
const PROPERTY = new RegExp(`^${NAME}$`, "u");
const PATH = new RegExp(String.raw`^${NAME}(?:\.${NAME}|\[\d+\])*$`, "u");
const SEGMENT = new RegExp(String.raw`\[(?<index>\d+)\]|(?<key>${NAME})`, "gu");

/** A path can't name any other property. */
export const isPathName = (key: string): boolean => PROPERTY.test(key);

export function parsePath(text: string): PathSegment[] | undefined {
  const path = text.trim();
  if (!PATH.test(path)) return;
  return Array.from(path.matchAll(SEGMENT), ({ groups: { index, key = "" } = {} }) =>
    index === undefined ? { type: "property", key } : { type: "index", index: Number(index) },
  );
}

export const toPath = (segments: readonly PathSegment[]): string =>
  segments
    .map((segment) => (segment.type === "index" ? `[${segment.index}]` : `.${segment.key}`))
    .join("")
    .replace(/^\./, "");

/** The last name of a path, with the indexes behind it: "items[0]". */
export function getLeafLabel(segments: readonly PathSegment[]): string {
  const name = segments.findLastIndex(({ type }) => type === "property");
  return toPath(segments.slice(Math.max(name, 0)));
}

/** The part of a path that is inside the output of its step. */
export const getPathInSource = (segments: readonly PathSegment[]): string => toPath(segments.slice(1));
