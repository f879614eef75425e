/*
 * Offers one button that sends either a request for access or, to a suspended user of Quintaro, a
 * request to lift the suspension. Both requests end in the same handlers: success sets a flag in
 * the inbox chats store, which disables the button and changes its label and icon, while a failure
 * shows a toast and leaves the button usable for another try. The account is read through a
 * suspending query, so a `Suspense` boundary has to stand above this component.
 */
import { useMutation } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { Button } from "@/design-system/button/Button";
import { ContentHeader } from "@/design-system/content-header/ContentHeader";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { showToast } from "@/design-system/toast/toasts";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { unwrap } from "@/foundation/http/api-client";
import { getUnsentMessage } from "@/foundation/http/api-error";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { accountQuery } from "@/services/accounts/accounts.get";
import { useRequestAccess } from "@/services/accounts/accounts.request-access";
import { Product } from "@/services/accounts/products/products";
import { agentsClient } from "@/services/configuration/agents/agents.instance";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useForgetPage } from "../sections/use-track-section-navigation";
import { REQUEST_ACCESS_TEXTS, type RequestableProduct, SUSPENDED_TEXT } from "./request-access-texts";

interface RequestAccessPageProps {
  header?: string;
  product: RequestableProduct;
  /**
   * Replaces the title for a suspended user too, whereas `customDescription` then gives way to the
   * suspension text.
   */
  customTitle?: string;
  customDescription?: ReactNode;
}

/** Shown instead of a product that the user can't access, and lets them request access. */
export function RequestAccessPage({ header, product, customTitle, customDescription }: RequestAccessPageProps) {
  useForgetPage();
  const { data: account } = accountQuery.useSuspenseQuery();
  // Kept in the store and not in the component, so a page that is mounted again still knows that
  // the request was sent.
  const isSent = useInboxChatsStore((state) => state.requestAccessSent);
  const setIsSent = useInboxChatsStore((state) => state.setRequestAccessSent);
  // A suspension counts for Quintaro alone: the same user asks for plain access on the page of
  // another product. Missing properties mean not suspended.
  const isSuspended = product === Product.Quintaro && account.properties?.quintaro?.suspended === true;

  // Shared by both mutations, so that the button behaves the same whichever of them it starts.
  const outcome = {
    onSuccess: () => setIsSent(true),
    onError: (error: Error) =>
      void showToast({ kind: "error", content: getUnsentMessage("Unable to send a request.")(error) }),
  };
  const accessRequest = useRequestAccess(outcome);
  const unsuspensionRequest = useMutation({
    mutationFn: () => unwrap(agentsClient().requestUnsuspension()),
    ...outcome,
  });

  const texts = REQUEST_ACCESS_TEXTS[product];
  const label = isSuspended ? "Request unsuspension" : "Request access";
  return (
    <>
      {header && <ContentHeader title={header} />}
      <EmptyState
        centered
        icon={isSent ? <Icon source={CheckCircle} color={DesignToken.ActionPositiveDefault} /> : undefined}
        title={customTitle ?? texts.title}
        description={isSuspended ? SUSPENDED_TEXT : (customDescription ?? texts.description)}
        actions={
          <Button
            kind="primary"
            disabled={isSent}
            loading={accessRequest.isPending || unsuspensionRequest.isPending}
            onClick={() => (isSuspended ? unsuspensionRequest.mutate() : accessRequest.mutate({ product }))}
          >
            {isSent ? "Request sent" : label}
          </Button>
        }
      />
    </>
  );
}
