import { MainNavigationGroup } from "@/design-system/app-frame/MainNavigationGroup";
import { sleep } from "@/foundation/async/promise-utils";
import { queryClient } from "@/foundation/query/query-client.instance";
import { RetriedBoundary } from "@/routing/errors/RetriedBoundary";
import { installedApplicationsQuery } from "@/services/applications/applications.list-installed";
import { HelpNavigationItem } from "../help/HelpNavigationItem";
import { ProfileMenu } from "../profile/ProfileMenu";
import { AppsNavigationItem } from "./AppsNavigationItem";
import { SettingsNavigationEntry } from "./SettingsNavigationEntry";

const MAX_WAIT = 1000;

/** Loads the applications, so that their entry doesn't join the others late. These don't wait long for it. */
export const prepareNavigationFooter = () =>
  Promise.race([queryClient().prefetchQuery(installedApplicationsQuery), sleep(MAX_WAIT)]);

/** The entries at the bottom of the rail. */
export function NavigationFooter() {
  return (
    <MainNavigationGroup>
      <RetriedBoundary>
        <AppsNavigationItem />
      </RetriedBoundary>
      <RetriedBoundary>
        <HelpNavigationItem />
      </RetriedBoundary>
      <RetriedBoundary>
        <SettingsNavigationEntry />
      </RetriedBoundary>
      <RetriedBoundary>
        <ProfileMenu />
      </RetriedBoundary>
    </MainNavigationGroup>
  );
}
