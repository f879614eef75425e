/*
 * Decides which environment a page runs in, from clues that the caller has gathered.
 * `chooseEnvironment` goes through them in a fixed order and stops at the first that settles it; a
 * hostname is compared with the public domain and the local addresses. An unfamiliar host means
 * production, with a warning, whereas a lack of usable clues throws.
 */
import { type Environment, isEnvironment } from "./config.types";
import { PUBLIC_DOMAIN } from "./deployment";

/**
 * A bare dot would match any character in the pattern below.
 */
const domain = PUBLIC_DOMAIN.replaceAll(".", "\\.");
const PREVIEW_HOST = new RegExp(`^preview-\\d+\\.www\\.(labs|staging)\\.${domain}$`);
const PRIVATE_ADDRESS = /^(10|127|172\.(1[6-9]|2\d|3[01])|192\.168)(\.\d{1,3}){1,3}$/;

function isPublicHost(host: string, prefix = ""): boolean {
  return host === `${prefix}${PUBLIC_DOMAIN}` || host === `www.${prefix}${PUBLIC_DOMAIN}`;
}

/** Preview hosts show one proposed change on the services of labs or staging. @public */
export function isPreviewHost(host: string): boolean {
  return PREVIEW_HOST.test(host);
}

function isLocalHost(host: string): boolean {
  return (
    host === "localhost" || host === "::1" || host === "[::1]" || host.endsWith(".local") || PRIVATE_ADDRESS.test(host)
  );
}

export function getEnvironmentOfHost(host: string): Environment {
  if (isPublicHost(host)) return "production";
  if (isPublicHost(host, "staging.")) return "staging";
  const preview = host.match(PREVIEW_HOST)?.[1];
  if (isEnvironment(preview)) return preview;
  if (isPublicHost(host, "labs.")) return "labs";
  if (isLocalHost(host)) return "development";
  console.warn(`Unknown hostname: ${host}. Defaulting to production environment.`);
  return "production";
}

export interface EnvironmentClues {
  /** The environment reported by the desktop host; absent in a browser. */
  desktop?: { appEnv?: unknown };
  isDevelopmentBuild: boolean;
  /** An environment fixed when the page was built. */
  override?: string;
  host?: string;
  mode: string;
}

export function chooseEnvironment({
  desktop,
  isDevelopmentBuild,
  override,
  host,
  mode,
}: EnvironmentClues): Environment {
  // The desktop host has the last word, even in a development build.
  if (desktop) return isEnvironment(desktop.appEnv) ? desktop.appEnv : "production";
  if (isDevelopmentBuild) return "development";
  if (isEnvironment(override)) return override;
  // Any hostname yields an environment, so `mode` counts only where there is none.
  if (host !== undefined) return getEnvironmentOfHost(host);
  if (isEnvironment(mode)) return mode;
  throw new Error(
    "Config cannot be accessed during build or SSR. Read it only from code that runs in the page, not while a module loads.",
  );
}

const LOCAL_BASES = ["labs", "staging"] as const;

/** The deployed environment that a development page is based on. */
export function chooseLocalBase(mode: string | undefined, isDevelopmentBuild: boolean): "labs" | "staging" {
  const base = LOCAL_BASES.find((name) => name === mode);
  if (base) return base;
  // `development` is an ordinary mode here, so it leads to labs without a warning.
  if (mode && mode !== "development" && isDevelopmentBuild) {
    console.warn(`"${mode}" is no base for a development page. Allowed: ${LOCAL_BASES.join(", ")}. Using labs.`);
  }
  return "labs";
}
