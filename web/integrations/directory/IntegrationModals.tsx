/*
 * Holds the three dialogs that a directory card can open, all drawn by `IntegrationModalFrame`.
 * The connect dialog requests nothing itself: it reads the integration's rule and leads to a
 * target inside or outside the application. The sales and vote dialogs share `useRequest`, which
 * joins the waitlist, reports the request and closes the dialog. While a request runs they can't
 * be dismissed, and after a failure they stay open.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import type { ButtonKind } from "@/design-system/button/button.types";
import { Tag } from "@/design-system/tag/Tag";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { safeLink } from "@/foundation/links/safe-link";
import { logError } from "@/foundation/observability/log-error";
import { track } from "@/services/analytics/analytics.instance";
import { type IntegrationListing, integrationsApi } from "@/services/applications/integrations.instance";
import { useJoinWaitlist } from "@/services/applications/integrations.list";
import { IntegrationLogo } from "./IntegrationLogo";
import { IntegrationModalFrame } from "./IntegrationModalFrame";
import { getIntegrationCopy } from "./integration-copy";
import { getIntegrationRule } from "./integration-rules";

interface IntegrationModalProps {
  integration: IntegrationListing;
  onClose: () => void;
}

/** Leads to where an available integration is connected. */
export function ConnectIntegrationModal({
  integration,
  isConnected,
  onClose,
}: IntegrationModalProps & { isConnected: boolean }) {
  const navigate = useNavigate();
  const { slug, name } = integration;
  const { channel, hasConnectFlow, target, storeWidgetTarget } = getIntegrationRule(slug);

  function leave(to: string, cta?: string): void {
    track().integrationsAppRedirectClicked({ app_name: slug, cta });
    onClose();
    // A connect flow alone doesn't decide this: `chatgpt` has a URL of another application as its
    // target, but `messenger` has a settings path that belongs to the router. Rules without a
    // connect flow always go through the router.
    if (hasConnectFlow && safeLink(to)) openExternalUrl(to);
    else void navigate(to);
  }
  // `cta` tells the two store buttons apart in the analytics; the other links leave it out.
  const renderLink = (label: string, to: string, kind: ButtonKind = "primary", cta?: string) => (
    <Button kind={kind} onClick={() => leave(to, cta)}>
      {label}
    </Button>
  );

  function renderFooter() {
    // Has to come before the check of `hasConnectFlow`: the `shopify` rule has no connect flow, so
    // it would otherwise end up with the single playbook button.
    if (storeWidgetTarget) {
      return (
        <>
          {renderLink("Create Shopify workflows", target, "secondary", "workflows")}
          {renderLink("Connect widget to your store", storeWidgetTarget, "primary", "connect_widget")}
        </>
      );
    }
    if (!hasConnectFlow) return renderLink("Use in Playbook", target);
    // Only a channel can read "Go to …", once it is connected. The label changes, but the target
    // stays the same.
    return (
      <>
        <Button onClick={onClose}>Cancel</Button>
        {renderLink(channel && isConnected ? `Go to ${name}` : "Start connecting", target)}
      </>
    );
  }

  return (
    <IntegrationModalFrame
      {...getIntegrationCopy(slug)}
      heading={`Connect ${name}`}
      logo={<IntegrationLogo {...integration} />}
      footer={renderFooter()}
      onClose={onClose}
    />
  );
}

/** Requests the integration and closes the dialog. */
function useRequest(
  { integration: { slug, name }, onClose }: IntegrationModalProps,
  { successMessage, onRequested }: { successMessage: string; onRequested?: (slug: string) => void },
) {
  const { mutateAsync: joinWaitlist } = useJoinWaitlist();
  const { run, isPending } = useAsyncAction();
  async function request(): Promise<void> {
    // `onRequested` runs only after the waitlist call has succeeded. Its promise is part of the
    // chain, so the action stays pending until it settles, and a rejection would count as a failed
    // request.
    const isDone = await run(() => joinWaitlist(slug).then(() => onRequested?.(slug)), {
      successMessage,
      errorMessage: `${name} could not be requested.`,
    });
    // After a failure no event is sent and the dialog stays open, so the same button can be
    // pressed again.
    if (!isDone) return;
    track().integrationsAppRequested({ app_name: slug });
    onClose();
  }
  return { request, isPending };
}

/** The organization is on the list by now, so a failure here needs no second try. */
async function notifySales(slug: string): Promise<void> {
  // An error that the call returns is logged and not thrown, so the user still gets the success
  // message and the dialog closes.
  const { error } = await integrationsApi().contactSales(slug);
  if (error) logError("Failed to notify sales of a requested integration:", error);
}

/** Asks the sales team to get in touch. */
export function ContactSalesModal(props: IntegrationModalProps) {
  const { integration, onClose } = props;
  const { request, isPending } = useRequest(props, {
    successMessage: "Someone will contact you shortly.",
    onRequested: notifySales,
  });
  return (
    <IntegrationModalFrame
      {...getIntegrationCopy(integration.slug)}
      heading={`Connect ${integration.name}`}
      logo={<IntegrationLogo {...integration} />}
      footer={
        <>
          <Button disabled={isPending} onClick={onClose}>
            Cancel
          </Button>
          <Button kind="primary" loading={isPending} onClick={request}>
            Contact Sales
          </Button>
        </>
      }
      onClose={isPending ? undefined : onClose}
    />
  );
}

/** Collects votes for an integration that isn't built yet. */
export function VoteIntegrationModal(props: IntegrationModalProps) {
  const { integration, onClose } = props;
  const { name } = integration;
  const { request, isPending } = useRequest(props, { successMessage: `Voted for ${name}.` });
  // Unlike the sales dialog, this one passes no `onRequested`: a vote is nothing more than the
  // entry on the waitlist. Without a `logoUrl` the banner shows just the tag, not an empty square.
  return (
    <IntegrationModalFrame
      heading={`Want ${name} in Ruxo?`}
      description="Your vote helps us decide what to build next."
      logo={
        <>
          {integration.logoUrl && <IntegrationLogo {...integration} />}
          <Tag kind="info">Coming soon</Tag>
        </>
      }
      footer={
        <>
          <Button disabled={isPending} onClick={onClose}>
            Close
          </Button>
          <Button kind="primary" loading={isPending} onClick={request}>
            Vote for {name}
          </Button>
        </>
      }
      onClose={isPending ? undefined : onClose}
    />
  );
}
