import { useContext, useMemo } from "react";
import { AppFrameContext } from "@/design-system/app-frame/app-frame-context";
import { track } from "@/services/analytics/analytics.instance";
import { useUiPreferencesStore } from "@/stores/ui-preferences";

const SIDE_NAVIGATION_WIDTH = 236;

/** The width that a layout keeps for itself, which includes the side navigation while that is pinned. */
export function useReservedWidth(baseReservedWidth: number): number {
  return baseReservedWidth + (useContext(AppFrameContext)?.isNavigationPinned ? SIDE_NAVIGATION_WIDTH : 0);
}

/** The part of a `ResizeConfig` that remembers a panel's width. */
export function usePersistedPanelWidth({ panelId, baseReservedWidth }: { panelId: string; baseReservedWidth: number }) {
  const initialWidth = useUiPreferencesStore((store) => store.getPanelWidth(panelId));
  const layoutReservedWidth = useReservedWidth(baseReservedWidth);
  return useMemo(
    () => ({
      initialWidth,
      layoutReservedWidth,
      onResizeEnd(width: number): void {
        useUiPreferencesStore.getState().setPanelWidth(panelId, width);
        track().detailsPanelResized({ panel_id: panelId, panel_width: width });
      },
      onReset(): void {
        useUiPreferencesStore.getState().clearPanelWidth(panelId);
        track().detailsPanelSizeRestored({ panel_id: panelId });
      },
    }),
    [panelId, initialWidth, layoutReservedWidth],
  );
}
