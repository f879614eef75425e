/*
 * Takes the place of the website list while there are no websites, and leads the user to a first
 * installation. The main way is the form, prefilled with the initial domain; a card below opens
 * the dialog for manual installation, and a second one opens the configurator for those who may
 * use it. Both card handlers send their event before they open anything.
 */
import type { ReactNode } from "react";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { RouteLink } from "@/design-system/link/RouteLink";
import { Text } from "@/design-system/text/Text";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ChannelHero } from "../../frame/ChannelHero";
import { FRAMEWORKS } from "../code/installation-frameworks";
import { WebsiteForm } from "../flow/WebsiteForm";
import { MethodLogos } from "../MethodLogos";
import { useOpenWidgetConfigurator } from "../open-website";
import { useInstallCodeManuallyModal } from "../use-websites-modal";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WidgetIllustration } from "../WidgetIllustration";
import { WidgetInstallationPlacement } from "../widget-installation-events";
import { HelpLine } from "./HelpLine";
import styles from "./Websites.module.css";
import { PRIVACY_NOTICE_PATH } from "./WebsitesBanner";

/**
 * Passed to the form and to the event of the manual card, so that both count towards the empty
 * state.
 */
const PLACEMENT = WidgetInstallationPlacement.WEBSITES_LIST_EMPTY_STATE;
/**
 * Built once when the module loads, so the logos keep the same array between renders.
 */
const FRAMEWORK_LOGOS = FRAMEWORKS.map(({ icon }) => icon);

interface SetupCardProps {
  title: string;
  logos?: ReactNode;
  /**
   * Called without arguments: the card wraps it, so the click event doesn't reach the handler.
   */
  onClick: () => void;
  children: ReactNode;
}

/**
 * Only the title is a button, not the whole card. The children may contain a link, as in the card
 * for customizing, and HTML doesn't allow a link inside a button.
 */
function SetupCard({ title, logos, onClick, children }: SetupCardProps) {
  return (
    <div className={styles.card}>
      <div className={styles.card__text}>
        <button type="button" className={styles.card__button} onClick={() => onClick()}>
          <Text bold>{title}</Text>
        </button>
        <Text size="sm" className={styles.quiet}>
          {children}
        </Text>
      </div>
      {logos}
      <Icon source={ArrowForward} />
    </div>
  );
}

export function WebsitesEmptyState({ initialDomain }: { initialDomain: string }) {
  // Affects only the size of the heading: "lg" from 768px up, "md" below.
  const isWide = useMediaQuery("(min-width: 768px)");
  // Decides on the second card alone. Manual installation has no condition, so there is at least
  // one card.
  const canCustomize = usePermission(Permission.WidgetConfiguration);
  const openConfigurator = useOpenWidgetConfigurator();
  const { openInstallCodeManuallyModal } = useInstallCodeManuallyModal();
  const analytics = useWidgetInstallationAnalytics();

  // Opens the same dialog as the button of the list page, which reports a different placement.
  function installManually() {
    analytics.trackInstallCodeModalOpened(PLACEMENT);
    openInstallCodeManuallyModal();
  }

  // Has an event of its own that takes no placement, unlike the one for manual installation. The
  // configurator opens without a website, as the list has none to offer.
  function customize() {
    analytics.trackWidgetConfiguratorOpenedFromEmptyState();
    openConfigurator();
  }

  return (
    <div className={styles.setup}>
      <ChannelHero illustration={<WidgetIllustration label="Website widget preview" />}>
        <Heading as="h1" size={isWide ? "lg" : "md"}>
          Connect the widget to your website
        </Heading>
        <WebsiteForm
          domain={initialDomain}
          description="It engages visitors, shows products, and takes them from question to checkout."
          placement={PLACEMENT}
        />
      </ChannelHero>
      <div className={styles.cards}>
        <SetupCard
          title="Install manually"
          logos={<MethodLogos label="Available frameworks" logos={FRAMEWORK_LOGOS} />}
          onClick={installManually}
        >
          Choose from more installation methods for your website.
        </SetupCard>
        {canCustomize && (
          <SetupCard title="Customize widget" onClick={customize}>
            Adjust its appearance, behavior and secure <RouteLink to={PRIVACY_NOTICE_PATH}>privacy settings</RouteLink>{" "}
            to suit your business.
          </SetupCard>
        )}
      </div>
      <HelpLine isSetup />
    </div>
  );
}
