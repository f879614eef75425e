/*
 * Fits `HorizontalCarousel` to the message list: `rtl` becomes a direction, the theme's `space5`
 * the reach into the padding at both sides, and two localized texts the labels of the arrows.
 */
import { useTheme } from "@emotion/react";
import type { ReactNode } from "react";
import { useLocalize } from "../../store/store-context";
import { HorizontalCarousel } from "./HorizontalCarousel";

export interface MessageLayoutProps {
  mobile?: boolean;
  rtl?: boolean;
}

/** A carousel across the message list. */
export function MessageCarousel({ mobile, rtl, children }: MessageLayoutProps & { children: ReactNode }) {
  const localize = useLocalize();
  return (
    <HorizontalCarousel
      dir={rtl ? "rtl" : "ltr"}
      mobile={mobile}
      scrollableElementPadding={useTheme().spaces.space5}
      nextItemLabel={localize("next_item")}
      previousItemLabel={localize("previous_item")}
    >
      {children}
    </HorizontalCarousel>
  );
}
