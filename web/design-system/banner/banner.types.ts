import type { ReactNode } from "react";

export interface BannerDefinition {
  id: string;
  /** The id of the page element that it is rendered into. */
  slot: string;
  condition: () => boolean;
  render: (controls: { dismiss: () => void }) => ReactNode;
  /** Hides the banner again when its condition no longer holds. */
  allowDynamicHide?: boolean;
}
