import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";

const MANIFEST_FILE = /^manifest-.*\.js$/;
const MANIFEST_SCRIPT = /^(window\.__reactRouterManifest=)(\{.*\});?\s*$/s;

/**
 * @typedef {{ id: string, parentId?: string, path?: string, css?: string[] } & Record<string, unknown>} Route
 * @typedef {{ routes: Record<string, Route> } & Record<string, unknown>} Manifest
 * @typedef {[id: string, parent: number, flags: number, files: (string | null)[], styles: number[], path?: string]} Row
 * @typedef {{ root: Route, flags: string[], styles: string[], rows: Row[] }} PackedRoutes
 */

/**
 * Drops from a route manifest what the router never reads in this application. Only the root's `imports` are preloaded
 * (the others serve `<Link prefetch>`), a missing flag counts as false, and the root's stylesheets are always in the
 * document.
 *
 * @param {Manifest} manifest
 * @returns {Manifest}
 */
export function compactManifest({ routes: { root, ...routes }, ...manifest }) {
  const compacted = Object.entries(routes).map(([id, { imports: _imports, css = [], ...route }]) => {
    const ownStyles = css.filter((href) => !root?.css?.includes(href));
    const fields = Object.entries(route).filter(([, value]) => value !== false);
    return [id, { ...Object.fromEntries(fields), ...(ownStyles.length > 0 && { css: ownStyles }) }];
  });
  return { ...manifest, routes: { root, ...Object.fromEntries(compacted) } };
}

const FILE_FIELDS = ["module", "clientLoaderModule"];

/**
 * Writes each route as a short row, so that it adds a few dozen bytes to the first screen. The names of a route's files
 * begin with the last part of its id, which is left out.
 *
 * @param {Record<string, Route>} routes
 * @returns {PackedRoutes}
 */
export function packRoutes({ root = { id: "root" }, ...routes }) {
  const list = Object.values(routes);
  const ids = ["root", ...list.map(({ id }) => id)];
  const flags = [...new Set(list.flatMap((route) => Object.keys(route).filter((key) => route[key] === true)))];
  const styles = [...new Set(list.flatMap(({ css = [] }) => css))];
  const known = ["id", "parentId", "path", "css", ...FILE_FIELDS, ...flags];
  const rows = list.map((route) => {
    const unknown = Object.keys(route).find((key) => !known.includes(key));
    if (unknown)
      throw new Error(`The router's manifest has a new field, ${unknown}: adapt compact-manifest.mjs to it.`);
    const { id, parentId = "root", path, css = [] } = route;
    const files = FILE_FIELDS.map((field) => {
      const file = route[field];
      return typeof file === "string" ? file.replace(`/${id.split("/").pop()}-`, "*") : null;
    });
    const bits = flags.reduce((sum, flag, at) => sum + (route[flag] ? 2 ** at : 0), 0);
    /** @type {Row} */
    const row = [id, ids.indexOf(parentId), bits, files, css.map((href) => styles.indexOf(href))];
    if (path !== undefined) row[5] = path;
    return row;
  });
  return { root, flags, styles, rows };
}

/**
 * Undoes `packRoutes`. The page runs it from the manifest's file, so it uses nothing outside itself.
 *
 * @param {PackedRoutes} packed
 */
export function unpackRoutes({ root, flags, styles, rows }) {
  const ids = ["root", ...rows.map(([id]) => id)];
  /** @type {Record<string, object>} */
  const routes = { root };
  for (const [id, parent, bits, files, css, path] of rows) {
    const [module, clientLoaderModule] = files.map((file) => file?.replace("*", `/${id.split("/").pop()}-`));
    routes[id] = {
      id,
      parentId: ids[parent],
      ...(path !== undefined && { path }),
      ...Object.fromEntries(flags.flatMap((flag, at) => ((bits >> at) & 1 ? [[flag, true]] : []))),
      ...(module && { module }),
      ...(clientLoaderModule && { clientLoaderModule }),
      ...(css.length > 0 && { css: css.map((at) => styles[at]) }),
    };
  }
  return routes;
}

export function compactManifestFile(/** @type {string} */ clientFolder) {
  const assets = join(clientFolder, "assets");
  const file = join(assets, readdirSync(assets).find((name) => MANIFEST_FILE.test(name)) ?? "manifest.js");
  const [, assignment, json] = readFileSync(file, "utf8").match(MANIFEST_SCRIPT) ?? [];
  if (!json) throw new Error("The router's manifest has changed its format: adapt compact-manifest.mjs to it.");
  const { routes, ...manifest } = compactManifest(JSON.parse(json));
  const unpacked = `(${unpackRoutes})(${JSON.stringify(packRoutes(routes))})`;
  writeFileSync(file, `${assignment}{...${JSON.stringify(manifest)},routes:${unpacked}};`);
}
