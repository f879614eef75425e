/*
 * Shows a connected store as a two-step checklist: the connection is ticked off, and adding the
 * chat widget is the current step. The website is loaded with a suspense query, so a parent has to
 * supply the loading and error states. The agent's id comes from the route and the website's from
 * the prop, and the button combines both into the address of an install page.
 */
import { useNavigate, useParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { Circle } from "@/icons/lib/Circle";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { getShopifyExternalAccountUuid } from "@/services/upsell/store-assignment";
import { FINISH_SETUP_STATE, WEBSITE_UUID_PARAM } from "@/services/upsell/use-assign-website-to-agent";
import { useSuspenseWebsite } from "@/services/websites/website.get";
import { getAgentWebsiteRoutes } from "../sales-paths";
import styles from "./Store.module.css";

/** A connected store in which nobody can chat yet. */
export function FinishSetupBox({ websiteUuid }: { websiteUuid: string }) {
  const { agentId = "" } = useParams();
  // Suspends until the website is there, so the hostname and the click handler below can use it
  // without a check.
  const { data: website } = useSuspenseWebsite(websiteUuid);
  const canManage = useCanManageAiAgents();
  const navigate = useNavigate();

  // Chooses the install page by the kind of store. A website with a Shopify external account goes
  // straight to the Shopify page, with FINISH_SETUP_STATE as router state, which stays out of the
  // address. Any other website goes to the choice of install method, without that state.
  function connectWidget() {
    const routes = getAgentWebsiteRoutes(agentId);
    const query = new URLSearchParams({ [WEBSITE_UUID_PARAM]: websiteUuid });
    if (getShopifyExternalAccountUuid(website))
      void navigate(`${routes.INSTALL_SHOPIFY}?${query}`, { state: FINISH_SETUP_STATE });
    else void navigate(`${routes.SELECT_INSTALL_METHOD}?${query}`);
  }

  return (
    <section aria-label="Store setup" className={styles.box}>
      <Heading as="h2" size="md">
        Finish setup to sell in chat
      </Heading>
      <ol className={styles.steps}>
        <li>
          <Icon source={CheckCircleFilled} color={DesignToken.ContentBasicPositive} aria-label="Done" />
          <Text className={styles.secondary}>Store connected · {website.hostname}</Text>
        </li>
        <li aria-current="step">
          <Icon source={Circle} color={DesignToken.ContentBasicInfo} />
          <Text semiBold>Add the chat widget to your website</Text>
        </li>
      </ol>
      <div>
        <Button kind="primary" size="lg" disabled={!canManage} onClick={connectWidget}>
          Connect widget
        </Button>
      </div>
    </section>
  );
}
