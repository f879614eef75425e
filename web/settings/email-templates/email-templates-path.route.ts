/*
 * Renders nothing; it passes each change of the page's path on to the frame.
 */
import { useEffect } from "react";
import { useLocation } from "react-router";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useIframeContext } from "@/routing/frames/iframe-context";
import { HOSTED_TEMPLATES_PATH } from "./hosted-path";

/** Keeps the hosted templates on the page's path. */
export default function EmailTemplatesFramePath() {
  const { pathname } = useLocation();
  const { navigateTo } = useIframeContext();
  // The settings prefix is swapped for the hosted one and the leading slash cut, so the prefix
  // followed by "/abc" becomes "settings/email-template/abc".
  useEffect(
    () => navigateTo(pathname.replace(SettingsPaths.EMAIL_TEMPLATES, HOSTED_TEMPLATES_PATH).slice(1)),
    [pathname, navigateTo],
  );
  return null;
}
