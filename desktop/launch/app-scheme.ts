/*
 * Serves the bundled web page and its files over the application's own scheme. The scheme's
 * privileges are registered first, and the request handler is installed later, on the default
 * session. Each request is mapped to a file in the web folder, and the response carries security
 * headers worked out once from the start page.
 */
import { readFile, stat } from "node:fs/promises";
import { extname, join, relative, sep } from "node:path";
import { pathToFileURL } from "node:url";
import { app, net, protocol, session } from "electron";
import type { AppConfig } from "../../web/foundation/config/config.types";
import { createSecurityHeaders } from "../../web/foundation/config/security-headers";
import { WEB_APP_ORIGIN, WEB_APP_SCHEME } from "../window/page-urls";

const START_PAGE = "index.html";
const BASE_FOLDER = "/app/";

/** Call before the application is ready. */
export function registerAppScheme(): void {
  protocol.registerSchemesAsPrivileged([
    {
      scheme: WEB_APP_SCHEME,
      privileges: { standard: true, secure: true, allowServiceWorkers: true, supportFetchAPI: true, corsEnabled: true },
    },
  ]);
}

const isFile = (path: string): Promise<boolean> =>
  stat(path).then(
    (entry) => entry.isFile(),
    () => false,
  );

/** The file served for an application URL; undefined if there is none. */
export async function findWebFile(folder: string, address: string): Promise<string | undefined> {
  const { pathname } = new URL(address);
  let path: string;
  try {
    path = decodeURIComponent(pathname);
  } catch {
    return undefined;
  }
  // "/app/main.js" becomes "main.js" in the folder; a path without that prefix is joined as it is.
  const file = join(folder, path.startsWith(BASE_FOLDER) ? path.slice(BASE_FOLDER.length) : path);
  // An encoded slash survives URL parsing, so "/..%2Fx" turns into a step upwards only when
  // decoded. Hence the check on the joined result.
  const inner = relative(folder, file);
  if (inner === ".." || inner.startsWith(`..${sep}`) || path.includes("\0")) return undefined;
  if (await isFile(file)) return file;
  // A page route such as "/app/inbox" has no extension and gets the start page, while a missing
  // "logo.png" gives undefined and so a 404.
  return ["", ".html"].includes(extname(file)) ? join(folder, START_PAGE) : undefined;
}

/** Call once the application is ready. */
export function serveAppScheme(config: AppConfig): void {
  const folder = join(app.getAppPath(), "web");
  const securityHeaders = readFile(join(folder, START_PAGE), "utf8").then((page) =>
    createSecurityHeaders(config, page),
  );
  session.defaultSession.protocol.handle(WEB_APP_SCHEME, async ({ url }) => {
    const file = url.startsWith(`${WEB_APP_ORIGIN}/`) ? await findWebFile(folder, url) : undefined;
    if (!file) return new Response("Not found", { status: 404 });
    const { body, headers } = await net.fetch(pathToFileURL(file).href);
    return new Response(body, { headers: { ...Object.fromEntries(headers), ...(await securityHeaders) } });
  });
}
