/*
 * Renders links that open a chat with the business on WhatsApp or Messenger in a new tab. Both
 * exported buttons build their address from the application state and leave the look and the click
 * handling to `ContactButton`. The WhatsApp one needs an organization id and renders nothing
 * without it.
 */
import styled from "@emotion/styled";
import { type ComponentProps, useEffect } from "react";
import { logError } from "@/foundation/observability/log-error";
import type { IconComponent } from "@/icons/icon-component";
import { MessengerColored } from "@/icons/lib/MessengerColored";
import { WhatsAppColored } from "@/icons/lib/WhatsAppColored";
import { WidgetActionLink } from "../../elements/buttons";
import { ChevronRightIcon } from "../../elements/icons/widget-icons";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import { useApplicationState, useLocalize, useWidgetStore } from "../../store/store-context";
import { stopPropagation } from "../minimized-parts";
import { messengerLink, whatsAppLink } from "./contact-links";

type ContactButtonProps = ComponentProps<"a"> & { showChevron?: boolean };

const Link = styled(WidgetActionLink)({
  justifyContent: "flex-start",
  minHeight: 40,
  padding: "0 12px",
  fontWeight: 500,
  span: { flex: 1 },
});

function ContactButton({
  Icon,
  showChevron = false,
  children,
  ...props
}: ContactButtonProps & { Icon: IconComponent }) {
  // The click is stopped here so that it doesn't reach the elements around the link. `props` come
  // after the default, so a caller that passes its own `onClick` replaces it and has to stop the
  // event itself.
  return (
    <Link
      variant="default"
      target="_blank"
      rel="noreferrer"
      {...staticInteractionProps({ onClick: stopPropagation, ...props })}
    >
      <Icon width={20} height={20} aria-hidden />
      <span>{children}</span>
      {showChevron && <ChevronRightIcon width={16} height={16} fill="currentColor" />}
    </Link>
  );
}

export function WhatsAppContactButton({
  phoneNumber,
  countryCode,
  ...props
}: ContactButtonProps & { phoneNumber: string; countryCode: string }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const organizationId = useApplicationState("organizationId");
  // Logging in an effect keeps the render free of side effects, and repeats only if
  // `organizationId` changes.
  useEffect(() => {
    if (!organizationId) logError("WhatsApp button is not displayed because organizationId is not available");
  }, [organizationId]);

  // This return has to stay below the hooks, which React needs to be called in the same order on
  // every render.
  if (!organizationId) return null;
  return (
    <ContactButton
      {...props}
      Icon={WhatsAppColored}
      href={whatsAppLink({ phoneNumber, countryCode }, store.getApplicationState())}
    >
      {localize("contact_us_on_whatsapp")}
    </ContactButton>
  );
}

/**
 * `href` and `Icon` follow the spread props, so a caller can't override them.
 */
export function MessengerContactButton({ pageName, ...props }: ContactButtonProps & { pageName: string }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  return (
    <ContactButton {...props} Icon={MessengerColored} href={messengerLink({ pageName }, store.getApplicationState())}>
      {localize("contact_us_on_messenger")}
    </ContactButton>
  );
}
