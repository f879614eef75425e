import type { AppConfig } from "./config.types";

const INLINE_SCRIPT = /<script(?![^>]*\ssrc=)[^>]*>(.*?)<\/script>/gs;

/** The start page's own scripts, as a policy names them. */
async function hashInlineScripts(startPage: string): Promise<string[]> {
  const scripts = [...startPage.matchAll(INLINE_SCRIPT)].map(([, script = ""]) => new TextEncoder().encode(script));
  const digests = await Promise.all(scripts.map((script) => crypto.subtle.digest("SHA-256", script)));
  return digests.map((digest) => `'sha256-${btoa(String.fromCharCode(...new Uint8Array(digest)))}'`);
}

/** Other people's scripts. */
function listScriptOrigins({ omnichannels, supportChat, analytics }: AppConfig): string[] {
  const providers: { scriptUrl?: string; moduleUrl?: string }[] = Object.values(analytics ?? {});
  const urls = [
    omnichannels.metaSdkUrl,
    supportChat?.scriptUrl,
    ...providers.flatMap(({ scriptUrl, moduleUrl }) => [scriptUrl, moduleUrl]),
  ];
  return urls.flatMap((url) => (url ? new URL(url).origin : []));
}

/** What `https:` doesn't cover: sockets, and servers without a certificate. */
function listOtherOrigins(config: AppConfig): string[] {
  const chatSocket = config.api.quintaro.replace(/^http/, "ws");
  return JSON.stringify([config, chatSocket]).match(/\b(?:http|wss?):\/\/[^/"]+/g) ?? [];
}

/**
 * The headers for every file of the page. Installed applications, voice messages and pictures may come from anywhere
 * over HTTPS; scripts only from the page and from where the configuration says.
 */
export async function createSecurityHeaders(config: AppConfig, startPage: string): Promise<Record<string, string>> {
  const services = ["'self'", "https:", ...listOtherOrigins(config)];
  const policy = {
    "default-src": ["'self'"],
    "script-src": ["'self'", ...(await hashInlineScripts(startPage)), ...listScriptOrigins(config)],
    "style-src": ["'self'", "'unsafe-inline'"],
    "img-src": ["'self'", "data:", "blob:", "https:", "http:"],
    // The editor reads a picked image from its blob before it uploads it.
    "connect-src": [...services, "blob:"],
    "frame-src": services,
    "media-src": [...services, "blob:"],
    "object-src": ["'none'"],
    "base-uri": ["'none'"],
    "frame-ancestors": ["'none'"],
  };
  return {
    "Content-Security-Policy": Object.entries(policy)
      .map(([directive, sources]) => `${directive} ${[...new Set(sources)].join(" ")}`)
      .join("; "),
    "X-Content-Type-Options": "nosniff",
    "Referrer-Policy": "strict-origin-when-cross-origin",
  };
}
