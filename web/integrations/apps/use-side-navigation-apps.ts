import { useInstalledApps } from "@/services/applications/use-installed-apps";
import { isNotIntegratedChannelApp } from "@/services/configuration/properties/integrated-chat-channel";

const OPTIONS = { withSideNavFilter: true, predicates: [isNotIntegratedChannelApp] };

/** The applications with pages of their own. Channels have theirs in the settings. Suspends. */
export const useSideNavigationApps = () => useInstalledApps(OPTIONS);
