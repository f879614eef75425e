/*
 * Renders the backdrop, the image, the product actions and, for two or more images, the thumbnail
 * strip. The store holds what is shown: clicks, keys and swipes call functions of
 * `lightbox-state`, and the result comes back through `selectLightboxView`. Closing has two steps,
 * as the state stays `closing` during the fade until a timer sets `closed`. Focus goes through
 * `elements`, so the component needn't know whether its markup is in this document or in the host
 * page.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { type KeyboardEvent, type MouseEvent, useCallback, useEffect, useRef, useState } from "react";
import { usePreventDefault, useTimeout } from "../elements/behavior/effects";
import { focusRing, IconButton, WidgetActionButton } from "../elements/buttons";
import { CloseIcon } from "../elements/icons/widget-icons";
import { Row } from "../elements/layout";
import { isStaticRender, staticInteractionProps } from "../elements/static-interaction-props";
import { WidgetLoader } from "../elements/WidgetLoader";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../store/store-context";
import { TextLink } from "../text/links";
import { createHostPageElements, createLocalElements } from "./lightbox-elements";
import { createSwipeHandlers, isClickOnImage } from "./lightbox-gestures";
import {
  closeLightbox,
  getShownImages,
  runLightboxProductAction,
  selectLightboxView,
  sendLightboxPostback,
  stepLightboxImage,
  updateLightboxState,
} from "./lightbox-state";
import { ThumbnailStrip } from "./ThumbnailStrip";

const LIGHTBOX_ID = "lightbox";
/**
 * Shared by the CSS fade and the timer that ends `closing`. If the timer were shorter than the
 * fade, the lightbox would vanish halfway through it.
 */
const TRANSITION_MS = 180;

/**
 * Without a `to` step, the animation ends at the element's own style.
 */
const fadeIn = keyframes({ from: { opacity: 0 } });
const zoomIn = keyframes({ from: { scale: "0.94" } });

const Backdrop = styled.div<{ isClosing: boolean; isCompact: boolean }>(({ theme, isClosing, isCompact }) => ({
  position: "absolute",
  inset: 0,
  display: "flex",
  flexDirection: "column",
  alignItems: "center",
  gap: 12,
  padding: isCompact ? "56px 8px 12px" : "56px 56px 20px",
  outline: "none",
  background: "rgba(17, 17, 17, 0.88)",
  backdropFilter: "blur(12px)",
  color: theme.colors.grayscale[0],
  opacity: isClosing ? 0 : 1,
  transition: `opacity ${TRANSITION_MS}ms`,
  animation: `${fadeIn} ${TRANSITION_MS}ms`,
}));

const Stage = styled.div<{ isEntering: boolean; isProduct: boolean }>(({ isProduct, isEntering }) => ({
  position: "relative",
  display: "grid",
  placeItems: "center",
  flex: 1,
  alignSelf: "stretch",
  img: {
    position: "absolute",
    inset: 0,
    // An enlarged product is never smaller than on its card.
    minWidth: isProduct ? "min(100%, 360px)" : undefined,
    maxWidth: "100%",
    maxHeight: "100%",
    margin: "auto",
    borderRadius: 8,
    objectFit: "contain",
    animation: isEntering ? `${zoomIn} ${TRANSITION_MS}ms ease-out` : undefined,
  },
}));

const CloseButton = styled(IconButton)({ position: "absolute", top: 8, insetInlineEnd: 8 });

const Actions = styled(Row)(({ theme }) => ({
  alignItems: "center",
  gap: 16,
  maxWidth: "100%",
  fontWeight: 600,
  button: { width: "auto" },
  a: { whiteSpace: "nowrap", ...focusRing(theme) },
}));

/** Shows images at full size, inside the widget or as markup in the host page. */
export function Lightbox() {
  const store = useWidgetStore();
  const localize = useLocalize();
  const view = useWidgetSelector(selectLightboxView);
  const { state, productAction, productActionButton } = view;
  const { orderedEventIds, eventIdDataMap } = getShownImages(view);
  // A missing or unknown id gives undefined, and the stage then renders no image.
  const image = eventIdDataMap[view.currentImageEventId ?? ""];

  const isInHostPage = isStaticRender();
  const rootRef = useRef<HTMLDivElement>(null);
  const stageRef = useRef<HTMLDivElement>(null);
  // Created once, so that the effects that depend on `elements` don't run again on each render.
  // The local variant takes a getter because the ref is still empty during the first render.
  const [elements] = useState(() =>
    isInHostPage ? createHostPageElements(store) : createLocalElements(() => rootRef.current),
  );
  // The handlers keep the touch positions in their closure. New ones on each render would lose a
  // swipe in progress. Swiping left goes to the next image.
  const [swipeHandlers] = useState(() =>
    createSwipeHandlers({ onLeft: () => stepLightboxImage(store, 1), onRight: () => stepLightboxImage(store, -1) }),
  );

  // A swipe must not scroll the page behind.
  usePreventDefault("touchmove", stageRef);
  // Finishes what `closeLightbox` began: 180 ms after the state turns to `closing`, it becomes
  // `closed`.
  useTimeout(
    useCallback(() => updateLightboxState(store, { state: "closed" }), [store]),
    state === "closing" ? TRANSITION_MS : null,
  );
  const hasStrip = orderedEventIds.length > 1;
  // Key presses reach `handleKeyDown` only while the focus is inside the backdrop. With a strip,
  // the current thumbnail takes the focus; a lone image has none, so the backdrop itself is
  // focused. The timeout lets the markup arrive first.
  useEffect(() => {
    if (hasStrip) return;
    const timer = setTimeout(() => elements.focus(LIGHTBOX_ID));
    return () => clearTimeout(timer);
  }, [elements, hasStrip]);

  function handleKeyDown(event: KeyboardEvent) {
    if (event.key === "Escape") {
      // Keeps the same key press from also acting on handlers further up, outside the lightbox.
      event.stopPropagation();
      closeLightbox(store);
    } else if (event.key === "ArrowLeft" || event.key === "ArrowRight") {
      // Otherwise the browser could also scroll the focused strip sideways.
      event.preventDefault();
      stepLightboxImage(store, event.key === "ArrowLeft" ? -1 : 1);
    }
  }

  // A click that reaches the backdrop closes the lightbox. One on the visible picture is stopped
  // here, while one in the empty bands of the element goes on and closes it.
  function handleImageClick(event: MouseEvent<HTMLImageElement>) {
    const { clientX, clientY, currentTarget: element } = event;
    const { naturalWidth, naturalHeight } = element;
    if (isClickOnImage({ clientX, clientY, naturalWidth, naturalHeight, box: element.getBoundingClientRect() }))
      event.stopPropagation();
  }

  // Also handles a failed load, so that the loader doesn't stay on screen.
  function finishLoading() {
    // Read from the store at the time of the event, not from the render. An image that loads while
    // the lightbox is closing must not set the state back to `loaded`.
    const { state } = store.getApplicationState("lightbox");
    if (state === "initializing" || state === "loading") updateLightboxState(store, { state: "loaded" });
  }

  // The close button has no handler of its own: its click bubbles up to the backdrop, which closes
  // the lightbox. For the same reason, the action row and the strip have to stop their clicks from
  // bubbling.
  return (
    <Backdrop
      ref={rootRef}
      id={LIGHTBOX_ID}
      // The host page has a dialog element of its own around the markup.
      {...(!isInHostPage && { role: "dialog", "aria-label": localize("image_preview") })}
      tabIndex={-1}
      isClosing={state === "closing"}
      isCompact={!isInHostPage}
      {...staticInteractionProps({ onClick: () => closeLightbox(store), onKeyDown: handleKeyDown })}
    >
      <CloseButton aria-label={localize("close")} buttonSize={40}>
        <CloseIcon />
      </CloseButton>
      <Stage
        ref={stageRef}
        isProduct={view.mode === "product"}
        isEntering={!view.skipEnterAnimations}
        {...staticInteractionProps(swipeHandlers)}
      >
        {state === "initializing" && <WidgetLoader size="large" adjustToColor="#111111" />}
        {image && (
          <img
            src={image.link}
            alt={image.alt || image.name || ""}
            {...staticInteractionProps(
              { onClick: handleImageClick, onLoad: finishLoading, onError: finishLoading },
              "image",
            )}
          />
        )}
      </Stage>
      {(productAction || productActionButton) && (
        <Actions {...staticInteractionProps({ onClick: (event: MouseEvent) => event.stopPropagation() })}>
          {productAction?.value && (
            <TextLink
              href={productAction.value}
              {...staticInteractionProps({ onClick: () => sendLightboxPostback(store, productAction) })}
            >
              {productAction.label}
            </TextLink>
          )}
          {productActionButton && (
            <WidgetActionButton
              disabled={!view.isActionButtonActive}
              {...staticInteractionProps({ onClick: () => runLightboxProductAction(store) })}
            >
              {productActionButton.label}
            </WidgetActionButton>
          )}
        </Actions>
      )}
      {hasStrip && <ThumbnailStrip elements={elements} />}
    </Backdrop>
  );
}
