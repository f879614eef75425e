const ABSOLUTE = /^[a-z][a-z\d+.-]*:\/\//i;

/**
 * Joins a path onto a base address. The path is appended, so that a service can live in a folder;
 * leading "../" steps go up from there, and an absolute address is used as it is.
 */
export function joinUrl(path: string, base: string): string {
  if (ABSOLUTE.test(path)) return path;
  if (!path) return base;
  let folder = base.endsWith("/") ? base : `${base}/`;
  let rest = path.replace(/^\/+/, "");
  while (rest.startsWith("../")) {
    folder = folder.replace(/[^/]+\/$/, "");
    rest = rest.slice(3);
  }
  return folder + rest;
}

/**
 * An id from outside as one segment of a path. The segments "." and ".." can't be escaped, since addresses
 * treat "%2e" as a dot: they are escaped twice and then name nothing.
 */
export function pathSegment(id: string | number): string {
  const text = String(id);
  return text === "." || text === ".." ? text.replaceAll(".", "%252E") : encodeURIComponent(text);
}
