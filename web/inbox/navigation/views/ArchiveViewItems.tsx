/*
 * Lists the saved chat views as navigation rows, then hands control to the caller's render
 * function, so what comes below can depend on whether views exist. The rows come from the archive
 * views query, and the current list path decides which one is active.
 */
import type { ReactNode } from "react";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { AppPaths } from "@/foundation/paths/location-paths";
import { LockBlack } from "@/icons/lib/LockBlack";
import { People } from "@/icons/lib/People";
import { FrameLink } from "@/routing/FrameLink";
import {
  getArchiveViewPath,
  useArchiveViews,
  useDefaultArchiveViewsSeed,
} from "../../chats/archive/views/use-archive-views";
import { useInboxNavigation } from "../use-inbox-navigation-state";

/** The saved chat views, followed by what `children` makes of whether there are any. */
export function ArchiveViewItems({ children }: { children: (hasViews: boolean) => ReactNode }) {
  // While loading, `children` gets true even though `views` may still be empty, so an empty hint
  // doesn't flash before the answer is known.
  const { views, isLoading } = useArchiveViews();
  const { listPath } = useInboxNavigation();
  useDefaultArchiveViewsSeed();
  // The placeholder row shows only if the agent is already inside a saved view, whose row is about
  // to appear.
  const awaitsOpenView = isLoading && isAtOrBelow(listPath, AppPaths.chats.views);
  return (
    <>
      {awaitsOpenView && <SideNavigationItem as="div" label={<SkeletonText width={100} animated />} />}
      {views.map(({ id, label, isShared }) => (
        <SideNavigationItem
          key={id}
          as={FrameLink}
          to={getArchiveViewPath(id)}
          prefetch="intent"
          label={label.trim() || "Saved view"}
          leftNode={{ kind: "icon", source: isShared ? People : LockBlack }}
          active={isAtOrBelow(listPath, getArchiveViewPath(id))}
        />
      ))}
      {children(isLoading || views.length > 0)}
    </>
  );
}
