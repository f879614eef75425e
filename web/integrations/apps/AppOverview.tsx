/*
 * Renders the overview of an installed application: a tutorial banner when there is a usable link,
 * then one card for each place where the application shows. The places come from
 * listAppPlacements, which derives them from the application's widgets and properties. Each card
 * builds its picture and its action button once and uses them both in the card and in a larger
 * preview. Whether a preview is open is kept per card, so the cards don't affect each other.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { PromoBanner } from "@/design-system/banner/PromoBanner";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { Text } from "@/design-system/text/Text";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { safeLink } from "@/foundation/links/safe-link";
import type { MarketplaceApp } from "@/services/applications/applications.types";
import styles from "./Apps.module.css";
import { type AppOverviewPlacement, listAppPlacements } from "./app-placements";
import { PlacementIllustration } from "./PlacementIllustration";

/**
 * Expects a link that has already passed safeLink; AppOverview makes that check before it renders
 * the banner.
 */
function AppTutorialBanner({ name, tutorialUrl }: { name: string; tutorialUrl: string }) {
  return (
    <PromoBanner
      primaryButton={{
        kind: "primary",
        label: "Open tutorial",
        "aria-label": "Open tutorial",
        // The click hands the link over as it is, so a new caller of this banner has to check the
        // link first.
        handleClick: () => openExternalUrl(tutorialUrl),
      }}
    >
      <Heading as="h2" size="lg">
        Thank you for installing {name}!
      </Heading>
      <Text as="div">
        To help you get the most out of your experience, we encourage you to explore the app tutorial. It’s designed to
        guide you through all the features and functionalities. Learn how this app works.
      </Text>
    </PromoBanner>
  );
}

function PlacementCard({ placement }: { placement: AppOverviewPlacement }) {
  const navigate = useNavigate();
  // Held inside the card, so opening one preview doesn't render the others again.
  const [isPreviewOpen, setIsPreviewOpen] = useState(false);
  const { id, title, description, actionLabel, target } = placement;
  const closePreview = () => setIsPreviewOpen(false);
  // The same element is placed in the card and in the modal, which keeps the two pictures and
  // their label identical.
  const picture = <PlacementIllustration place={id} label={`${title} placement preview`} />;
  // A target is either a full URL or a path. One that safeLink accepts is opened externally, and
  // anything else, such as the path made by appending "/all" to the chats path, goes to the
  // router. The void marks the result of navigate as deliberately not awaited.
  const action = (
    <Button size="sm" onClick={() => (safeLink(target) ? openExternalUrl(target) : void navigate(target))}>
      {actionLabel}
    </Button>
  );
  // The action button appears in the card and again in the preview's footer. It doesn't call
  // closePreview, so opening an external target from the preview leaves the preview open behind
  // it.
  return (
    <article className={styles.card}>
      <div className={styles.picture}>
        {picture}
        <Button
          size="sm"
          aria-label="Open placement preview modal"
          className={styles.preview}
          onClick={() => setIsPreviewOpen(true)}
        >
          Preview
        </Button>
      </div>
      <div className={styles.card__text}>
        <Heading as="h3" size="xs">
          {title}
        </Heading>
        <Text as="div" size="sm" className={styles.description}>
          {description}
        </Text>
        <div className={styles.card__action}>{action}</div>
      </div>
      {isPreviewOpen && (
        <ModalPortal>
          <Modal
            size="large"
            title={`${title} preview`}
            closeOnOverlayPress
            onClose={closePreview}
            footer={
              <>
                {action}
                <Button kind="primary" size="sm" aria-label="Close placement preview modal" onClick={closePreview}>
                  Close preview
                </Button>
              </>
            }
          >
            {picture}
          </Modal>
        </ModalPortal>
      )}
    </article>
  );
}

/** Where an installed application shows, and how to learn more about it. */
export function AppOverview({ application }: { application: MarketplaceApp }) {
  const { name, tutorialUrl } = application;
  // Worked out again on each render from the application alone, so the cards follow a change in
  // its widgets without any state to keep in step. An empty result shows the "No placement added"
  // card in place of the grid's cards, and the heading stays.
  const placements = listAppPlacements(application);
  return (
    <div className={styles.overview}>
      {tutorialUrl && safeLink(tutorialUrl) && <AppTutorialBanner name={name} tutorialUrl={tutorialUrl} />}
      <Heading as="h2" size="xs">
        Where to find it in Ruxo App
      </Heading>
      <div className={styles.cards}>
        {placements.map((placement) => (
          <PlacementCard key={placement.id} placement={placement} />
        ))}
        {placements.length === 0 && (
          <div className={styles.card}>
            <Text as="div" bold className={styles.empty}>
              No placement added
            </Text>
          </div>
        )}
      </div>
    </div>
  );
}
