/*
 * Chooses by permission where blocked senders are managed: a route of this app, or a page of the
 * separate agent application for those with access to legacy products. It returns an `href` for
 * links and an `open` for click handlers.
 */
import { useNavigate } from "react-router";
import { getConfig } from "@/foundation/config/config.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { BASENAME } from "@/foundation/links/strip-basename";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";

/** Where the agent manages blocked senders; null for one who may not. */
export function useBlockedListLink(): { href: string; open: () => void } | null {
  const navigate = useNavigate();
  const canManage = usePermission(Permission.ManageSpamSettings);
  // Read before the early return, since hooks must run in the same order on each render.
  const usesLegacyProducts = usePermission(Permission.AccessToLegacyProducts);
  if (!canManage) return null;
  if (!usesLegacyProducts) {
    // The browser needs the full path in `href`, while `navigate` adds the router's base itself.
    return { href: BASENAME + SettingsPaths.SPAM_BLOCKED, open: () => void navigate(SettingsPaths.SPAM_BLOCKED) };
  }
  // Joined without a slash, so the configured address has to end with one.
  const href = `${getConfig().web.fernholtAgentApp}settings/spam#blocked`;
  return { href, open: () => void openExternalUrl(href) };
}
