import { session } from "electron";
import { isForOtherPrograms } from "./open-external";
import { WEB_APP_ORIGIN } from "./page-urls";

const CLIPBOARD_WRITING = "clipboard-sanitized-write";

function isFrom(address: string | undefined, origin: string): boolean {
  return address === origin || (address?.startsWith(`${origin}/`) ?? false);
}

/** The application's page gets every permission, our embedded applications may copy, and others get none. */
export function isPermitted(permission: string, requester: string | undefined, frameOrigins: string[]): boolean {
  if (isFrom(requester, WEB_APP_ORIGIN)) return true;
  return permission === CLIPBOARD_WRITING && frameOrigins.some((origin) => isFrom(requester, origin));
}

export function handlePermissions(frameOrigins: string[]): void {
  const { defaultSession } = session;
  defaultSession.setPermissionRequestHandler((_page, permission, answer, details) => {
    // A plain link requests this permission to launch its scheme's program, bypassing the application's own check.
    const { externalURL = "" } = "externalURL" in details ? details : {};
    const isRefused = permission === "openExternal" && !isForOtherPrograms(externalURL);
    answer(!isRefused && isPermitted(permission, details.requestingUrl, frameOrigins));
  });
  defaultSession.setPermissionCheckHandler((_page, permission, requestingOrigin) =>
    isPermitted(permission, requestingOrigin, frameOrigins),
  );
}
