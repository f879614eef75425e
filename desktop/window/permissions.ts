import { session } from "electron";
import { isForOtherPrograms } from "./open-external";
import { WEB_APP_ORIGIN } from "./page-urls";

const CLIPBOARD_WRITING = "clipboard-sanitized-write";

function isFrom(address: string | undefined, origin: string): boolean {
  return address === origin || (address?.startsWith(`${origin}/`) ?? false);
}

/** The application's page gets what it asks for, the maker's applications in its frames may copy, others nothing. */
export function isPermitted(permission: string, requester: string | undefined, frameOrigins: string[]): boolean {
  if (isFrom(requester, WEB_APP_ORIGIN)) return true;
  return permission === CLIPBOARD_WRITING && frameOrigins.some((origin) => isFrom(requester, origin));
}

export function handlePermissions(frameOrigins: string[]): void {
  const { defaultSession } = session;
  defaultSession.setPermissionRequestHandler((_page, permission, answer, details) => {
    // A plain link asks here for the program that owns its scheme, past the application's own way out.
    const { externalURL = "" } = "externalURL" in details ? details : {};
    const isRefused = permission === "openExternal" && !isForOtherPrograms(externalURL);
    answer(!isRefused && isPermitted(permission, details.requestingUrl, frameOrigins));
  });
  defaultSession.setPermissionCheckHandler((_page, permission, requestingOrigin) =>
    isPermitted(permission, requestingOrigin, frameOrigins),
  );
}
