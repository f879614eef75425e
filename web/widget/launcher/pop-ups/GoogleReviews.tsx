/*
 * Shows the site's Google rating, either as a bare card or as a pop-up beside the launcher. Both
 * read their data through the same selector, so card and announcement agree on name and label. The
 * pop-up wraps the card, asks for frame space and, when the visitor counter is queued behind it,
 * closes itself on a timer to free the place.
 */
import { useEffect } from "react";
import { GoogleReviewsBadge } from "../../elements/GoogleReviewsBadge";
import { LiveAnnouncer } from "../../elements/LiveAnnouncer";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import type { PopupState } from "../../store/application.types";
import { getFeature } from "../../store/conditions";
import type { ScreenPosition } from "../../store/config.types";
import { useIsPreview, useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { WidgetStore } from "../../store/widget-store";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { markdownToPlainText } from "../../text/parse-markdown";
import { stopPropagation } from "../minimized-parts";
import { maximizeWidget } from "../visibility";
import { googleReviewsLink } from "./contact-links";
import { closePopup, Popup, useFrameRoom } from "./Popup";

/** How long the reviews stay when the visitor counter waits for their place. */
const SHARED_SLOT_MS = 8000;

function getReviews(store: WidgetStore) {
  const {
    name = "",
    rating = 0,
    url = "",
    userRatingsTotal: count = 0,
  } = getFeature(store, "googleReviews")?.properties ?? {};
  // The link stays empty until an organization id is known, even when the feature already has a
  // url.
  const application = store.getApplicationState();
  return {
    name,
    rating,
    url: application.organizationId ? googleReviewsLink(url, application) : "",
    label: store.localize("check_x_reviews_on_google", { count }, count),
  };
}

export function GoogleReviewsCard({ screenPosition }: { screenPosition?: ScreenPosition }) {
  const { label, ...reviews } = useWidgetSelector(getReviews);
  // The label is Markdown, so it is taken out of the spread and rendered separately. Stopping the
  // link's click keeps it from also reaching the pop-up's body, whose press maximizes the widget.
  return (
    <GoogleReviewsBadge
      {...reviews}
      screenPosition={screenPosition}
      label={<MarkdownTemplate template={label} />}
      linkProps={staticInteractionProps({ onClick: stopPropagation }, "google-reviews-link")}
    />
  );
}

export function GoogleReviewsPopup({
  screenPosition,
  transitionState,
}: PopupState & { screenPosition: ScreenPosition }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const isPreview = useIsPreview();
  const { name, label } = useWidgetSelector(getReviews);
  const isCounterQueued = useWidgetSelector(() => store.getView("minimized")?.eventsQueue?.includes("visitorCounter"));
  useFrameRoom(360, 130);

  useEffect(() => {
    if (!isCounterQueued || isPreview) return;
    // The empty patch leaves `hidden` unset, unlike the close button below. The transition state
    // still ends as "hidden", which is enough to keep the reviews from being scheduled again on
    // this page and lets the counter follow.
    const timer = setTimeout(() => closePopup(store, "googleReviews", {}), SHARED_SLOT_MS);
    return () => clearTimeout(timer);
  }, [store, isCounterQueued, isPreview]);

  return (
    <Popup
      name="googleReviews"
      screenPosition={screenPosition}
      transitionState={transitionState}
      closeLabel={localize("hide_google_reviews")}
      onPress={() => maximizeWidget(store)}
      onClose={() => closePopup(store, "googleReviews", { hidden: true })}
    >
      <GoogleReviewsCard />
      <LiveAnnouncer message={`${name} ${markdownToPlainText(label)} Google`} />
    </Popup>
  );
}
