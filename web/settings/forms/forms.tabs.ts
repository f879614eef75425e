/*
 * Pairs each form tab's id and title with its settings path, as the list from which the forms
 * layout builds its tab items.
 */
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { SettingsTab } from "@/routing/settings/use-settings-tab-items";

export const formsTabs: SettingsTab[] = [
  { id: "pre-chat", title: "Pre-chat form", path: SettingsPaths.FORMS_PRE_CHAT },
  { id: "post-chat", title: "Post-chat form", path: SettingsPaths.FORMS_POST_CHAT },
  { id: "no-response", title: "No-response form", path: SettingsPaths.FORMS_NO_RESPONSE },
  { id: "offline", title: "Offline form", path: SettingsPaths.FORMS_OFFLINE },
];
