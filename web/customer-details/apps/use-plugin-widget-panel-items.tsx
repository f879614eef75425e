import type { ReactNode } from "react";
import { AppTabIcon, type DetailsPanelItem } from "@/design-system/details-column/DetailsPanel";
import { Icon } from "@/design-system/icon/Icon";
import { Tickets } from "@/icons/lib/Tickets";
import type { AppProduct } from "@/services/applications/applications.types";
import type { PlacedAppWidget } from "@/services/applications/installed-apps";
import { DetailsBoundary } from "../panel/DetailsBoundary";
import { usePluginWidgets } from "./use-plugin-widgets";

/** One tab per application widget. `renderWidget` may return a lazy component. */
export function usePluginWidgetPanelItems(
  designation: AppProduct,
  renderWidget: (widget: PlacedAppWidget) => ReactNode,
): DetailsPanelItem[] {
  return usePluginWidgets(designation).map((widget) => {
    const { name, icon, nativeIcon } = widget.parent;
    return {
      key: widget.id,
      label: name,
      iconElement: nativeIcon ? <Icon source={Tickets} /> : <AppTabIcon name={name} url={icon ?? undefined} />,
      showTooltip: true,
      // Only its frame can keep an application's section of the "Details" tab current.
      keepMounted: Boolean(widget.shortcut?.initialState),
      renderItem: () => <DetailsBoundary>{renderWidget(widget)}</DetailsBoundary>,
    };
  });
}
