import { TopBar } from "@/design-system/app-frame/TopBar";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { Deferred } from "@/routing/first-screen/Deferred";

const TopBarContent = lazyWhenOnline(async () => (await import("./TopBarContent")).TopBarContent);

interface RootTopBarProps {
  /** The bar moves the desktop window, so its tools are kept out of that. */
  usesDraggableHeaders: boolean;
}

/** Takes its room at once; its tools come after the first screen. */
export function RootTopBar(props: RootTopBarProps) {
  return (
    <TopBar>
      <Deferred>
        <TopBarContent {...props} />
      </Deferred>
    </TopBar>
  );
}
