import { readdirSync, readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";

const MANIFEST_FILE = /^manifest-.*\.js$/;
const MANIFEST_SCRIPT = /^(window\.__reactRouterManifest=)(\{.*\});?\s*$/s;

/**
 * @typedef {{ id: string, parentId?: string, path?: string, css?: string[] } & Record<string, unknown>} Route
 * @typedef {{ routes: Record<string, Route> } & Record<string, unknown>} Manifest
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

export function compactManifestFile(/** @type {string} */ clientFolder) {
  const assets = join(clientFolder, "assets");
  const file = join(assets, readdirSync(assets).find((name) => MANIFEST_FILE.test(name)) ?? "manifest.js");
  const [, assignment, json] = readFileSync(file, "utf8").match(MANIFEST_SCRIPT) ?? [];
  if (!json) throw new Error("The router's manifest has changed its format: adapt compact-manifest.mjs to it.");
  writeFileSync(file, `${assignment}${JSON.stringify(compactManifest(JSON.parse(json)))};`);
}
