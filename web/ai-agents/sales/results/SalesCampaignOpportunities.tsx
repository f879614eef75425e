/*
 * Offers campaigns that a store could start, as cards that open a dialog for launching or enabling
 * one. The cards are worked out anew on each render from the website's platform and the campaign
 * map, so a campaign that starts running drops out of the list. The clicked card is held in state
 * apart from that list, which lets the dialog outlive its card.
 */
import { useState } from "react";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { opportunityPresentation } from "@/campaigns/opportunities/opportunity-presentation";
import { getOpportunityPreviewImageUrl, opportunityPreviews } from "@/campaigns/opportunities/opportunity-previews";
import { useCustomersWithShoppingSignals } from "@/campaigns/opportunities/use-customers-with-shopping-signals";
import { useOpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { LazyDialog } from "@/design-system/modal/LazyDialog";
import { Text } from "@/design-system/text/Text";
import { lazyWithRetry } from "@/foundation/react/lazy-with-retry";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { useSuspenseWebsite } from "@/services/websites/website.get";
import { buildOpportunityCards, getStorePlatform, type OpportunityCard } from "./opportunity-cards";
import styles from "./Results.module.css";

/**
 * The dialog's code is requested when it is first rendered, not with the sales page. The inner
 * function unwraps a named export, since the module isn't imported for a default one.
 */
const RecommendedCampaignActionModal = lazyWithRetry(
  async () => (await import("@/campaigns/recommended/RecommendedCampaignActionModal")).RecommendedCampaignActionModal,
);

/** Campaigns that help an AI agent to its first sale in a store. */
export function SalesCampaignOpportunities({ websiteUuid }: { websiteUuid: string }) {
  // Suspends until the website is loaded, so the platform below is known from the first completed
  // render.
  const { data: website } = useSuspenseWebsite(websiteUuid);
  // An opportunity without an entry in the map, or with an enabled one, yields no card.
  const cards = buildOpportunityCards(getStorePlatform(website), useOpportunityCampaignMap());
  // Holds the whole card rather than its id. Once the campaign is launched, the id could no longer
  // be found in `cards`, and the dialog would lose its template and greeting ids.
  const [selected, setSelected] = useState<OpportunityCard>();
  // If the last card went while the dialog was open, clearing the selection also removes the whole
  // section on the next render.
  const close = () => setSelected(undefined);
  // The dialog shows how its campaign was launched, by which time the card is gone.
  if (cards.length === 0 && !selected) return null;
  // With a card selected but none left, the heading stays with an empty list behind the dialog.
  return (
    <section aria-label="Get your first sale from chat" className={styles.section}>
      <div>
        <Heading as="h2" size="xs">
          Get your first sale from chat
        </Heading>
        <Text as="div" size="sm" className={styles.secondary}>
          Reach customers at the right moment and turn buying intent into sales.
        </Text>
      </div>
      <div className={classNames(styles.cards, cards.length === 1 && styles["cards--single"])}>
        {cards.map((card) => (
          <button key={card.id} type="button" className={styles.card} onClick={() => setSelected(card)}>
            <img alt="" src={getOpportunityPreviewImageUrl(opportunityPreviews[card.id][0].imageFile)} />
            <span className={styles.card__texts}>
              <Text semiBold>{opportunityPresentation[card.id].label}</Text>
              <Text size="sm" className={styles.secondary}>
                {opportunityPresentation[card.id].action}
              </Text>
              <Text size="sm" semiBold className={styles.card__action}>
                {card.existingGreetingIds ? "Enable campaign" : "Launch campaign"}
                <Icon source={ArrowForward} size="small" />
              </Text>
            </span>
          </button>
        ))}
      </div>
      {selected && (
        <LazyDialog onClose={close}>
          <OpportunityDialog card={selected} onClose={close} />
        </LazyDialog>
      )}
    </section>
  );
}

/**
 * The dialog gets the card as it was when clicked, not as the campaign map has it now.
 */
interface OpportunityDialogProps {
  /**
   * Its `existingGreetingIds` decide the variant: a card with ids, such as [2], enables those
   * greetings, and one without publishes a new campaign from the template. The card's own label
   * follows the same test.
   */
  card: OpportunityCard;
  /**
   * Clears the selection in the parent, which unmounts the dialog.
   */
  onClose: () => void;
}

/** The dialog itself checks the team of the campaign. */
function OpportunityDialog({ card: { id, template, existingGreetingIds }, onClose }: OpportunityDialogProps) {
  // This component is mounted only for a selected card, so the counts aren't asked for while
  // merely browsing the cards. An opportunity missing from them counts as 0 matching customers.
  const { opportunityCounts } = useCustomersWithShoppingSignals({ enabled: true });
  return (
    <RecommendedCampaignActionModal
      variant={existingGreetingIds ? "enable" : "publish"}
      shoppingOpportunityId={id}
      campaignTemplate={template}
      existingGreetingIds={existingGreetingIds}
      launchLocation="ai_agent_sales"
      canManageCampaigns={useCanManageCampaigns()}
      matchingCount={opportunityCounts.get(id) ?? 0}
      onClose={onClose}
    />
  );
}
