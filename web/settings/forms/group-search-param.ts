import { redirect } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { passesScreenGate } from "@/routing/settings/settings-navigation";
import { loadPermissionResolver } from "@/services/permissions/permissions";
import { loadWidgetModule } from "@/widget/preview/load-widget-module";

/** Holds the chatting team whose settings a screen edits. */
export const GROUP_PARAM = "group";

export function parseGroupParam(value: string | null): number | undefined {
  const id = value?.trim() ? Number(value) : undefined;
  return id !== undefined && Number.isInteger(id) && id >= 0 ? id : undefined;
}

/** The start of the loader of a team's widget settings: a redirect, if the screen can't open at this URL. */
export async function getTeamSettingsRedirect(request: Request): Promise<Response | undefined> {
  const { pathname, searchParams } = new URL(request.url);
  const path = stripBasename(pathname);
  if (!passesScreenGate(path, await loadPermissionResolver())) return redirect(SettingsPaths.ROOT);
  void loadWidgetModule();
  if (searchParams.has(GROUP_PARAM)) return undefined;
  searchParams.set(GROUP_PARAM, "0");
  return redirect(`${path}?${searchParams}`);
}
