/*
 * Provides the two headers of the widget's views: `ViewHeader`, a bar with a back button, logo and
 * minimize button, and `FloatingHeader`, a lone minimize button lying over scrolling content. Both
 * read the store for what to show and share the choice of the minimize icon. The floating one also
 * follows the scroll position to stay legible.
 */
import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import { BackButton } from "../../chat/header/header-buttons";
import { type Observable, useSubscription } from "../../elements/behavior/observable";
import { MinimizeButton } from "../../launcher/MinimizeButton";
import { getBackButtonTarget, isZideVazWidgetAllowed, shouldShowMinimizeButton } from "../../store/conditions";
import { quintaroChatId } from "../../store/ids";
import { useApplicationState, useWidgetSelector } from "../../store/store-context";
import { getHeaderTextColor } from "./HeaderBackground";
import { HeaderLogo, useLogoVisibility } from "./HeaderLogo";

/**
 * Equal outer columns keep the logo centred whatever the sides hold. That is why the three slots
 * are rendered even when empty.
 */
const Bar = styled.div({
  display: "grid",
  flex: "none",
  gridTemplateColumns: "1fr auto 1fr",
  alignItems: "center",
  height: 56,
  padding: "0 12px",
  "> :last-child": { justifySelf: "end" },
});

/**
 * Positioned so that the unseen dot sits on the corner of the back button.
 */
const BackSlot = styled.div({ position: "relative", justifySelf: "start" });

const UnseenDot = styled.span(({ theme }) => ({
  position: "absolute",
  top: 0,
  insetInlineEnd: 0,
  width: 10,
  height: 10,
  borderRadius: "50%",
  background: theme.colors.notification,
}));

const useMinimizeIcon = () => (useWidgetSelector(isZideVazWidgetAllowed) ? "close" : "minimize");

export function ViewHeader() {
  const { colors } = useTheme();
  const { showsLogo, hideLogo } = useLogoVisibility();
  const iconVariant = useMinimizeIcon();
  // A way back is looked for only if a "Homescreen" view exists. The dot needs unseen messages and
  // a current view other than "Contact", and it is drawn only beside a back button.
  const { backTarget, isProductApp, showsDot, showsMinimize } = useWidgetSelector((store) => ({
    backTarget: store.getView("Homescreen") && getBackButtonTarget(store),
    isProductApp: isZideVazWidgetAllowed(store),
    showsDot: store.getUnseenCount(quintaroChatId) > 0 && store.getCurrentView() !== "Contact",
    showsMinimize: shouldShowMinimizeButton(store),
  }));
  return (
    <Bar>
      <BackSlot>
        {backTarget && <BackButton withBackground={isProductApp} />}
        {backTarget && showsDot && <UnseenDot data-testid="unseen-dot" />}
      </BackSlot>
      <div>{showsLogo && <HeaderLogo size={32} onError={hideLogo} />}</div>
      <div>
        {showsMinimize && (
          <MinimizeButton withBackground iconVariant={iconVariant} iconColor={colors.adjustedChatBackgroundTextColor} />
        )}
      </div>
    </Bar>
  );
}

const Floating = styled.div({ position: "absolute", zIndex: 2, top: 12, insetInlineEnd: 12 });

/** From here on cards pass under the button, which then needs a background of its own. */
const SCROLLED_OFFSET = 24;

export function FloatingHeader({ scrollTopSource }: { scrollTopSource: Observable<number> }) {
  const theme = useTheme();
  const { backgroundType } = useApplicationState("header");
  const iconVariant = useMinimizeIcon();
  const isScrolled = useSubscription({
    subscribe: scrollTopSource.subscribe,
    // Reduced to a boolean, the value changes only when the offset crosses the limit: 24 is still
    // false, 25 is true.
    get: () => scrollTopSource.get() > SCROLLED_OFFSET,
  });
  // At the top the icon lies on the header's background and takes its text colour; once scrolled,
  // it lies on the button's own background.
  const iconColor = isScrolled
    ? theme.colors.adjustedChatBackgroundTextColor
    : getHeaderTextColor(theme, backgroundType);
  return (
    <Floating>
      <MinimizeButton withBackground={isScrolled} iconVariant={iconVariant} iconColor={iconColor} />
    </Floating>
  );
}
