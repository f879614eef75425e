import type { ReactNode } from "react";

export interface BannerDefinition {
  id: string;
  /** The id of the page element that it is drawn into. */
  slot: string;
  condition: () => boolean;
  render: (controls: { dismiss: () => void }) => ReactNode;
  /** May go again when its condition no longer holds. */
  allowDynamicHide?: boolean;
}
