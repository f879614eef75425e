/*
 * Welcomes the user of a workspace that is connected to a website or store, and asks them to
 * finish the setup. The saved source id is parsed into a key of `SOURCES`, which supplies both the
 * picture and the wording, and the onboarding store decides between the text for a moved workspace
 * and the one for a new connection. Either way of closing is reported first.
 */
import { Button } from "@/design-system/button/Button";
import type { Tone } from "@/design-system/illustration/Illustration";
import { Modal } from "@/design-system/modal/Modal";
import type { IconComponent } from "@/icons/icon-component";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import { Webflow } from "@/icons/lib/Webflow";
import { WordpressColored } from "@/icons/lib/WordpressColored";
import { track } from "@/services/analytics/analytics.instance";
import { type ProductSource, parseProductSource } from "@/services/configuration/product-source";
import { productSourceQuery } from "@/services/configuration/product-source.get";
import { useOnboardingModalsStore } from "@/stores/onboarding/onboarding-modals";
import { ConnectedSourceIllustration } from "./ConnectedSourceIllustration";

interface Source {
  name: string;
  logo: IconComponent;
  tone: Tone;
  /** What is connected. */
  place: string;
}

/**
 * Typed as a full record, so a new `ProductSource` doesn't compile until it has an entry here.
 */
const SOURCES: Record<ProductSource, Source> = {
  wordpress: { name: "WordPress", logo: WordpressColored, tone: "blue", place: "WordPress site" },
  webflow: { name: "Webflow", logo: Webflow, tone: "purple", place: "Webflow site" },
  shopify: { name: "Shopify", logo: ShopifyColored, tone: "green", place: "Shopify store" },
};

export function IntegrationWelcomeModal() {
  const source = parseProductSource(productSourceQuery.useQuery().data?.source_id);
  const { wasMigratedFromQTRO, closeModal } = useOnboardingModalsStore((state) => state);
  // Without a known source there is nothing to name or draw. The return has to stay below the
  // hooks, which must run in the same order on every render.
  if (!source) return null;

  // `place` is only for the text. What remains has exactly the names of the illustration's props
  // and is spread into it.
  const { place, ...illustration } = SOURCES[source];
  function close(action: "modal_closed" | "cta_clicked"): void {
    track().setupFlowSuccessModalActionPerformed({ action, source });
    closeModal();
  }
  return (
    <Modal
      variant="introduction"
      size="medium"
      onClose={() => close("modal_closed")}
      introductionIllustration={
        <ConnectedSourceIllustration {...illustration} label={`${source} integration welcome image`} />
      }
      introductionTitle="Your Ruxo product is ready!"
      introductionBody={
        wasMigratedFromQTRO
          ? `Your ${place} has moved to Ruxo. A few last steps, and everything works as before.`
          : `Ruxo works with your ${place} now. A few last steps, and you're ready for your customers.`
      }
      introductionFooter={
        <Button size="lg" kind="primary" onClick={() => close("cta_clicked")}>
          Finish setup
        </Button>
      }
    />
  );
}
