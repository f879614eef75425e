/*
 * Renders a promotion for campaigns, with text and a button beside CampaignAnimation, but only
 * while useChatWidgetStatus reports an installed widget. The button carries
 * onboardingChecklistReferrer as route state, so the page it opens can tell that the user came
 * from the checklist.
 */
import { RouteButton } from "@/design-system/button/RouteButton";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { AppPaths } from "@/foundation/paths/location-paths";
import { onboardingChecklistReferrer } from "@/foundation/paths/onboarding-paths";
import { Rocket } from "@/icons/lib/Rocket";
import { useChatWidgetStatus } from "@/services/channels/use-chat-widget-status";
import { CampaignAnimation } from "./CampaignAnimation";
import styles from "./CampaignsPromoBanner.module.css";

/** Presents campaigns to a workspace that has the widget on its website. */
export function CampaignsPromoBanner() {
  const { isWidgetInstalled } = useChatWidgetStatus();
  // Returning null leaves no empty section in the tab. The hook above has already run by then, so
  // the number of hooks stays the same when the widget's status changes between renders.
  if (!isWidgetInstalled) return null;
  return (
    <section className={styles.banner} aria-labelledby="campaigns-promo">
      <div className={styles.banner__text}>
        <span className={styles.banner__pill}>
          <Icon source={Rocket} size="small" />
          <Text size="sm">Boost engagement</Text>
        </span>
        <Heading as="h3" size="sm" id="campaigns-promo">
          Don't wait for customers to ask
        </Heading>
        <Text as="p">Start conversations with targeted campaigns that turn visitors into leads and buyers.</Text>
        <RouteButton
          kind="highlight"
          size="sm"
          to={AppPaths.customers.campaignsAll}
          state={onboardingChecklistReferrer}
        >
          Explore campaigns
        </RouteButton>
      </div>
      <div className={styles.banner__preview}>
        <CampaignAnimation label="Campaigns preview" />
      </div>
    </section>
  );
}
