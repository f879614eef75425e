const ABSOLUTE = /^[a-z][a-z\d+.-]*:\/\//i;

/**
 * Joins a path onto a base URL. The path is appended, so that a service can live in a folder; leading "../" steps go up
 * from there, and an absolute URL is used as it is.
 */
export function joinUrl(path: string, base: string): string {
  if (ABSOLUTE.test(path)) return path;
  if (!path || path.startsWith("?")) return base + path;
  let folder = base.endsWith("/") ? base : `${base}/`;
  let rest = path.replace(/^\/+/, "");
  while (rest.startsWith("../")) {
    folder = folder.replace(/[^/]+\/$/, "");
    rest = rest.slice(3);
  }
  return folder + rest;
}

/** Encodes an untrusted id as one path segment. "." and ".." are encoded twice, since URLs treat "%2e" as a dot. */
export function pathSegment(id: string | number): string {
  const text = String(id);
  return text === "." || text === ".." ? text.replaceAll(".", "%252E") : encodeURIComponent(text);
}
