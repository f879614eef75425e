import { TopBar } from "@/design-system/app-frame/TopBar";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Deferred } from "@/routing/first-screen/Deferred";
import { SearchSkeleton } from "./SearchSkeleton";

const TopBarContent = lazyWhenOnline(async () => (await import("./TopBarContent")).TopBarContent);

interface RootTopBarProps {
  /** The bar moves the desktop window, so its tools are kept out of that. */
  usesDraggableHeaders: boolean;
  /** The buttons of the desktop window are at the start of the bar. */
  requiresSpaceForTrafficLights: boolean;
}

/** Takes its room at once; its tools come after the first screen. */
export const RootTopBar = (props: RootTopBarProps) => (
  <TopBar>
    <Deferred fallback={<SearchSkeleton />}>
      <TopBarContent {...props} />
    </Deferred>
  </TopBar>
);
