/*
 * Shows recommended products in a panel above the launcher, with a carousel, a close button and an
 * announcement of the product names. Closing the panel or opening a product both dismiss it: the
 * id is remembered as hidden and the exit animation starts. The end of an animation clears it in
 * the store, which after an entrance lets the carousel measure itself and after an exit lets the
 * launcher unmount the panel.
 */
import styled from "@emotion/styled";
import { type SyntheticEvent, useEffect } from "react";
import { safeLink } from "@/foundation/links/safe-link";
import { focusRing } from "../../elements/buttons";
import { LiveAnnouncer } from "../../elements/LiveAnnouncer";
import { Row, Text } from "../../elements/layout";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import { trackWidgetEvent } from "../../store/customer-actions";
import { useApplicationState, useIsPreview, useLocalize, useWidgetStore } from "../../store/store-context";
import { DismissButton, enterOrExit, floatingSurface, ownAnimation } from "../minimized-parts";
import { updateMinimizedView } from "../minimized-state";
import { MinimizedCarousel } from "./MinimizedCarousel";

/**
 * These feed both the styles and the width calculation, so a change here keeps the two in step. A
 * literal in the styles would not.
 */
const PRODUCT_WIDTH = 124;
const GAP = 10;
const PADDING = 12;

/** Up to two and a half products, so that the cut one shows that there are more. */
function getWidth(productCount: number, isMobile: boolean, clientWidth: number): number {
  // The last gap is taken off and the padding added on both sides. One or two products give 2 *
  // 134 - 10 + 24 = 282, three or more give 2.5 * 134 - 10 + 24 = 349. On a mobile client 360
  // wide, 349 is cut to 328.
  const width = Math.max(2, Math.min(productCount, 2.5)) * (PRODUCT_WIDTH + GAP) - GAP + 2 * PADDING;
  return isMobile ? Math.min(width, clientWidth - 32) : width;
}

const Panel = styled.div<{ isLeaving: boolean }>(({ theme, isLeaving }) => ({
  ...floatingSurface(theme),
  maxWidth: "100%",
  overflow: "hidden",
  ...enterOrExit(theme, isLeaving ? "exit" : "enter"),
}));

const Header = styled(Row)({ padding: `8px 8px 4px ${PADDING}px`, fontWeight: 600, button: { boxShadow: "none" } });

/**
 * The fixed flex basis stops products from shrinking to fit. Without it the gallery would not
 * overflow, and there would be nothing to scroll.
 */
const Product = styled.a(({ theme }) => ({
  display: "grid",
  flex: `0 0 ${PRODUCT_WIDTH}px`,
  alignContent: "start",
  minWidth: 0,
  borderRadius: 10,
  color: "inherit",
  fontSize: 13,
  lineHeight: "18px",
  textDecoration: "none",
  img: {
    width: PRODUCT_WIDTH,
    height: 96,
    marginBottom: 6,
    borderRadius: 10,
    background: theme.colors.surfaceVariant,
    objectFit: "cover",
  },
  s: { marginInlineStart: 6, color: theme.colors.secondaryTextColor },
  ...focusRing(theme),
}));

export function ProductRecommendations() {
  const store = useWidgetStore();
  const localize = useLocalize();
  const isPreview = useIsPreview();
  const recommendations = useApplicationState("recommendations");
  const { products, animation } = recommendations;
  const width = getWidth(products.length, useApplicationState("mobile"), useApplicationState("clientWidth"));
  const heading = localize("you_may_be_interested_in");
  useEffect(() => store.emit("resize-to-dimensions"), [store]);

  function dismiss() {
    if (isPreview) return;
    // The id is added to the list, so this set of recommendations is recorded as hidden without
    // losing the earlier ones.
    const hiddenIds = [...recommendations.hiddenIds, recommendations.id];
    store.setApplicationState({
      recommendations: { ...recommendations, hiddenIds, isVisible: false, animation: "hide" },
    });
    updateMinimizedView(store, { resizeBubbleAnimation: "grow" });
  }

  // Only the close button records this event; opening a product calls `dismiss` directly and so
  // doesn't count as a dismissal.
  function close() {
    trackWidgetEvent(store, "Product recommendations dismissed");
    dismiss();
  }

  // In a preview the link's navigation is cancelled and the panel stays. Otherwise the browser
  // opens the product in a new tab while the panel leaves.
  const openProduct = (event: SyntheticEvent) => (isPreview ? event.preventDefault() : dismiss());

  const onAnimationEnd = ownAnimation(() => {
    // With no animation set there is nothing to clear, so a stray end event causes neither a store
    // write nor a render.
    if (!animation) return;
    store.setApplicationState({ recommendations: { ...recommendations, animation: undefined } });
    store.emit("render-minimized");
  });

  // Measuring waits until no animation is running, since the panel is still moving before that.
  // When safeLink gives null, the product is rendered without an href. Of the two arrows, only the
  // right one is tracked.
  return (
    <Panel
      style={{ width }}
      isLeaving={animation === "hide"}
      {...staticInteractionProps({ onAnimationEnd }, "recommendations")}
    >
      <Header justify verticalAlign="center">
        {heading}
        <DismissButton
          label={localize("close_recommendations")}
          stableName="close-recommendations"
          iconSize={24}
          onDismiss={close}
        />
      </Header>
      <MinimizedCarousel
        storeName="recommendations"
        galleryStyles={{ gap: GAP, padding: `4px ${PADDING}px ${PADDING}px` }}
        isMeasurable={!animation}
        onArrowClick={(direction) =>
          direction === "right" && trackWidgetEvent(store, "Product recommendations arrow clicked")
        }
      >
        {products.map(({ id, name, imageUrl, url, price, oldPrice }) => (
          <Product
            key={id}
            href={safeLink(url) ?? undefined}
            target="_blank"
            rel="noreferrer"
            {...staticInteractionProps({ onClick: openProduct })}
          >
            <img src={imageUrl} alt="" />
            <Text ellipsis>{name}</Text>
            <span>
              <strong>{price}</strong>
              {oldPrice && <s>{oldPrice}</s>}
            </span>
          </Product>
        ))}
      </MinimizedCarousel>
      <LiveAnnouncer message={`${heading} ${products.map(({ name }) => name).join(", ")}`} />
    </Panel>
  );
}
