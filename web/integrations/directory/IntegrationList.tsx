/*
 * Renders the cards of the directory for the given slugs, without the integrations whose rule asks
 * for a permission that the user lacks. `IntegrationList` filters and sorts, and each card keeps
 * its own state of which dialog is open. A click picks the dialog from the listing's `available`
 * flag and its slug. Only available channels look up whether they are connected, through
 * `ChannelCard`.
 */
import { useState } from "react";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { useCachedEntities } from "@/foundation/query/hooks";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { track } from "@/services/analytics/analytics.instance";
import type { IntegrationListing } from "@/services/applications/integrations.instance";
import { integrationsKeys } from "@/services/applications/integrations.keys";
import { useIsChatChannelConfigured } from "@/services/channels/use-is-chat-channel-configured";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { IntegrationLogo } from "./IntegrationLogo";
import { ConnectIntegrationModal, ContactSalesModal, VoteIntegrationModal } from "./IntegrationModals";
import styles from "./Integrations.module.css";
import { compareIntegrations, getIntegrationRule, isRoutedToSales } from "./integration-rules";

type OpenModal = "connect" | "sales" | "vote";

interface IntegrationCardProps {
  integration: IntegrationListing;
  isConnected?: boolean;
}

function chooseModal({ slug, available }: IntegrationListing): OpenModal {
  // Availability wins over the sales list: `bigcommerce` gives "connect" once it is available and
  // "sales" before that. An unavailable slug outside that list gives "vote".
  if (available) return "connect";
  return isRoutedToSales(slug) ? "sales" : "vote";
}

function IntegrationCard({ integration, isConnected = false }: IntegrationCardProps) {
  const { slug, name, description, available, waitlisted } = integration;
  const [modal, setModal] = useState<OpenModal>();
  const isRequested = !available && waitlisted;

  function open(): void {
    // The button is only `aria-disabled`, which still lets clicks through, so a requested
    // integration has to be stopped here.
    if (isRequested) return;
    track().integrationsAppOpened({ app_name: slug });
    setModal(chooseModal(integration));
  }
  // Also runs after a finished request or a followed link, so the closed event is sent for those
  // too.
  function close(): void {
    track().integrationsAppClosed({ app_name: slug });
    setModal(undefined);
  }

  return (
    <li>
      <button type="button" className={styles.card} aria-disabled={isRequested || undefined} onClick={open}>
        <span className={styles.card__top}>
          <IntegrationLogo {...integration} />
          {isConnected ? <Tag kind="success">Added</Tag> : waitlisted && <Tag>Requested</Tag>}
        </span>
        <Text as="span" bold>
          {name}
        </Text>
        {description && (
          <Text as="span" size="sm" className={styles.description}>
            {description}
          </Text>
        )}
      </button>
      {modal === "connect" && <ConnectIntegrationModal {...{ integration, isConnected }} onClose={close} />}
      {modal === "sales" && <ContactSalesModal integration={integration} onClose={close} />}
      {modal === "vote" && <VoteIntegrationModal integration={integration} onClose={close} />}
    </li>
  );
}

/**
 * A component of its own because the hook needs a channel and can't be called conditionally in
 * `IntegrationCard`. `isConnected` comes after the spread and therefore wins.
 */
function ChannelCard({ channel, ...props }: IntegrationCardProps & { channel: ChatChannel }) {
  return <IntegrationCard {...props} isConnected={useIsChatChannelConfigured(channel).isConnected} />;
}

export function IntegrationList({ slugs }: { slugs: readonly string[] }) {
  const { resolver: has } = usePermissionResolver();
  // `filter` returns a new array, so the in-place `sort` doesn't reorder the one that the hook
  // returned.
  const integrations = useCachedEntities<IntegrationListing>(slugs, integrationsKeys.get)
    .filter(({ slug }) => {
      const { requiredPermission } = getIntegrationRule(slug);
      return !requiredPermission || has(requiredPermission);
    })
    .sort(compareIntegrations);
  if (integrations.length === 0) return null;
  return (
    <ul className={styles.list}>
      {integrations.map((integration) => {
        // A channel that isn't available yet gets the plain card, which can only be requested and
        // shows no connection state.
        const { channel } = getIntegrationRule(integration.slug);
        return channel && integration.available ? (
          <ChannelCard key={integration.slug} {...{ integration, channel }} />
        ) : (
          <IntegrationCard key={integration.slug} integration={integration} />
        );
      })}
    </ul>
  );
}
