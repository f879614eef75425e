import { readFile } from "node:fs/promises";
import { extname, join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import { clamp, memoize } from "es-toolkit";
import { getSandboxConfig } from "@/foundation/config/deployment";
import { createSecurityHeaders } from "@/foundation/config/security-headers";
import type { Backend } from "./core/backend";
import { createRoutes, describeError, observe, type SandboxContext } from "./core/service";
import { notFound } from "./core/service-error";

const BASE = "/app/";
const START_PAGE = "index.html";
const TYPES: Record<string, string> = {
  ".css": "text/css; charset=utf-8",
  ".html": "text/html; charset=utf-8",
  ".ico": "image/x-icon",
  ".jpg": "image/jpeg",
  ".js": "text/javascript; charset=utf-8",
  ".json": "application/json",
  ".mp3": "audio/mpeg",
  ".ogg": "audio/ogg",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".txt": "text/plain; charset=utf-8",
  ".wav": "audio/wav",
  ".webmanifest": "application/manifest+json",
  ".webp": "image/webp",
  ".woff2": "font/woff2",
};
const COMPRESSIBLE = /^text\/|json|svg|x-icon/;

type Encoding = "br" | "gzip" | "identity";

/** Brotli's set-up cost grows with its window. For a small file, the default window costs ten times the compression. */
function getBrotliParams({ length }: Buffer) {
  const windowBits = clamp(Math.ceil(Math.log2(length + 16)), constants.BROTLI_MIN_WINDOW_BITS, 22);
  return { [constants.BROTLI_PARAM_QUALITY]: 9, [constants.BROTLI_PARAM_LGWIN]: windowBits };
}

const compressors: Record<Encoding, (content: Buffer) => Promise<Buffer>> = {
  br: (content) => promisify(brotliCompress)(content, { params: getBrotliParams(content) }),
  gzip: promisify(gzip),
  identity: async (content) => content,
};

function chooseEncoding(c: SandboxContext, type: string): Encoding {
  const accepted = c.req.header("Accept-Encoding") ?? "";
  // Tests load hundreds of pages from their own machine, where (de)compressing costs more than it saves.
  if (process.env.SANDBOX_COMPRESSION === "off" || !COMPRESSIBLE.test(type)) return "identity";
  if (/\bbr\b/.test(accepted)) return "br";
  return /\bgzip\b/.test(accepted) ? "gzip" : "identity";
}

/** Reads and compresses each file once: after another build, the server has to be started again. */
function createFileCache(folder: string) {
  const files = new Map<string, Promise<Buffer | undefined>>();
  return (path: string, encoding: Encoding): Promise<Buffer | undefined> => {
    const key = `${encoding} ${path}`;
    const known = files.get(key);
    if (known) return known;
    const file = readFile(join(folder, path)).then(compressors[encoding], () => undefined);
    files.set(key, file);
    return file;
  };
}

/** The path inside the build; undefined when it is malformed or would lead out of it. */
function getFilePath(pathname: string): string | undefined {
  try {
    const path = decodeURIComponent(pathname.slice(BASE.length));
    return path.split(/[\\/]/).includes("..") || path.includes("\0") ? undefined : path;
  } catch {
    return undefined;
  }
}

function createFileServer(folder: string) {
  const getFile = createFileCache(folder);
  return async (c: SandboxContext, path: string): Promise<Response> => {
    const type = TYPES[extname(path)] ?? "application/octet-stream";
    const encoding = chooseEncoding(c, type);
    const content = await getFile(path, encoding);
    if (!content) throw notFound("File");
    const isHashed = path.startsWith("assets/");
    return c.body(new Uint8Array(content), 200, {
      "Content-Type": type,
      "Cache-Control": isHashed ? "public, max-age=31536000, immutable" : "no-cache",
      Vary: "Accept-Encoding",
      ...(encoding !== "identity" && { "Content-Encoding": encoding }),
    });
  };
}

/** Serves the built scripts of the shop and its widget. */
export const createShopFiles = (folder: string) =>
  createRoutes(describeError, (files) => {
    const serve = createFileServer(folder);
    files.get("/:name{[\\w.-]+\\.js}", (c) => serve(c, c.req.param("name")));
  });

/** Serves the built page: its files, and the start page for every route of the application. */
export const createPageFiles = (backend: Backend, folder: string) =>
  createRoutes(describeError, (files) => {
    const serve = createFileServer(folder);
    const getHeaders = memoize(async (origin: string) => {
      const startPage = await readFile(join(folder, START_PAGE), "utf8");
      return createSecurityHeaders(getSandboxConfig(origin), startPage);
    });
    files.get("/", (c) => c.redirect(BASE));
    files.get(`${BASE}*`, observe(backend), async (c) => {
      // `c.req.path` drops the trailing slash that distinguishes the two.
      const { origin, pathname } = new URL(c.req.url);
      if (pathname === "/app") return c.redirect(BASE);
      const path = getFilePath(pathname);
      if (path === undefined) throw notFound("File");
      const isRoute = !extname(path) && !path.startsWith("assets/");
      for (const [name, value] of Object.entries(await getHeaders(origin))) c.header(name, value);
      return serve(c, isRoute ? START_PAGE : path);
    });
  });
