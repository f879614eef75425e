import { Suspense } from "react";
import { TopBar } from "@/design-system/app-frame/TopBar";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { AfterFirstScreen } from "@/routing/first-screen/AfterFirstScreen";
import { SearchSkeleton } from "./SearchSkeleton";

const TopBarContent = lazyWhenOnline(async () => (await import("./TopBarContent")).TopBarContent);

interface RootTopBarProps {
  /** The bar moves the desktop window, so its tools are kept out of that. */
  usesDraggableHeaders: boolean;
  /** The buttons of the desktop window are at the start of the bar. */
  requiresSpaceForTrafficLights: boolean;
}

/** Takes its room at once; its tools come after the first screen. */
export function RootTopBar(props: RootTopBarProps) {
  const fallback = <SearchSkeleton />;
  return (
    <TopBar>
      <ContentBoundary fallback={fallback}>
        <AfterFirstScreen fallback={fallback}>
          <Suspense fallback={fallback}>
            <TopBarContent {...props} />
          </Suspense>
        </AfterFirstScreen>
      </ContentBoundary>
    </TopBar>
  );
}
