/*
 * Lays out the details of one SMS number: its identity, registration, keyword replies and chat
 * routing. The registration context and, in one status, the stored brands are reduced to a
 * registration state, whose kind decides whether the status card, the sender compliance text or
 * neither appears. The card hands its action back to the runner created for this number's id. The
 * collapsible sections keep their own open state; the rest follows from the number and the hooks.
 */
import { type ReactNode, useId, useState } from "react";
import { useNavigate } from "react-router";
import { Avatar } from "@/design-system/avatar/Avatar";
import { Button } from "@/design-system/button/Button";
import { RouteButton } from "@/design-system/button/RouteButton";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { smsPaths } from "@/foundation/paths/sms-paths";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Sms } from "@/icons/lib/Sms";
import { type SmsPhoneNumberRow, toSmsPhoneNumberRow } from "@/services/sms/phone-numbers/sms-phone-number-row";
import { smsBrandsQuery } from "@/services/sms/registration/brands";
import {
  filterSmsBrandsByFormKind,
  getSmsRegistrationContext,
} from "@/services/sms/registration/sms-registration-context";
import type { SmsPhoneNumber } from "@/services/sms/sms.types";
import { SmsStatusPill } from "../numbers/sms-number-status";
import { useSmsRoutingRuleAssignment, useSmsStatusAction } from "../numbers/use-sms-status-action";
import styles from "./PhoneNumberDetails.module.css";
import { SmsRegistrationStatusCard } from "./SmsRegistrationStatusCard";
import { getSmsRegistrationState } from "./sms-registration-state";

export function PhoneNumberDetailsContent({ phoneNumber }: { phoneNumber: SmsPhoneNumber }) {
  const { phone_number_id: id, status } = phoneNumber;
  const runAction = useSmsStatusAction(id);
  const context = getSmsRegistrationContext(phoneNumber);
  // Brands only affect the card for registration-required, so they are requested just in that
  // status and only with a context to match them against. The empty default covers a disabled
  // query as well as one still loading: until the brands arrive, the card offers to start the
  // registration, not to continue it.
  const { data: brands = [] } = smsBrandsQuery.useQuery(undefined, {
    enabled: status === "registration-required" && context !== null,
  });
  // A null context means that the number needs no registration. With a context, a single brand
  // that passes its form kind filter counts as a business profile; brands of other kinds don't,
  // however many there are.
  const registration = getSmsRegistrationState({
    status,
    isRegistrationRequired: context !== null,
    hasBusinessProfile: context !== null && filterSmsBrandsByFormKind(brands, context.formKind).length > 0,
  });
  return (
    <div className={styles.details}>
      <PhoneNumberInfo phoneNumber={toSmsPhoneNumberRow(phoneNumber)} />
      {registration.kind === "registration" && (
        <SmsRegistrationStatusCard state={registration.card} onAction={runAction} />
      )}
      <PhoneNumberDetailsSection
        title="Keyword replies"
        text="Set automatic replies to keywords such as START, HELP, and STOP."
      >
        <RouteButton size="sm" to={smsPaths.keywordReplies(id)}>
          Set up keyword replies
        </RouteButton>
      </PhoneNumberDetailsSection>
      <SmsChatRoutingSection phoneNumberId={id} />
      {registration.kind === "senderCompliance" && (
        <PhoneNumberDetailsSection
          title="Sender compliance"
          text="This number needs no carrier registration. Text only customers who agreed to it, say who you are, and stop when they ask you to."
        />
      )}
    </div>
  );
}

function PhoneNumberInfo({
  phoneNumber: { phoneNumber, country, numberType, status },
}: {
  phoneNumber: SmsPhoneNumberRow;
}) {
  // The filter drops an empty country or number type before joining, so the bullet appears only
  // when both are there and never hangs at either end.
  return (
    <section aria-label={`${phoneNumber} details`} className={styles.info}>
      <Avatar type="icon" icon={Sms} iconColor={DesignToken.ContentBasicSecondary} size="sm" />
      <div className={styles.info__texts}>
        <div>
          <Text as="div" bold>
            {phoneNumber}
          </Text>
          <Text as="div" size="sm" className={styles.muted}>
            {[country, numberType].filter(Boolean).join(" • ")}
          </Text>
        </div>
        <SmsStatusPill status={status} />
      </div>
    </section>
  );
}

function SmsChatRoutingSection({ phoneNumberId }: { phoneNumberId: string }) {
  const navigate = useNavigate();
  // An undefined rule id selects the "Set up" label, any other value the "Manage" one. The button
  // is disabled while the rules load, so a click can't follow the path before they are in.
  const { assignedRuleId, areRoutingRulesLoading, path } = useSmsRoutingRuleAssignment(phoneNumberId);
  return (
    <PhoneNumberDetailsSection title="Chat routing" text="Route messages from this number to the right team.">
      <Button size="sm" disabled={areRoutingRulesLoading} onClick={() => navigate(path)}>
        {assignedRuleId === undefined ? "Set up chat routing" : "Manage chat routing"}
      </Button>
    </PhoneNumberDetailsSection>
  );
}

function PhoneNumberDetailsSection({ title, text, children }: { title: string; text: string; children?: ReactNode }) {
  const [isOpen, setIsOpen] = useState(true);
  // Several sections are shown at once, so each needs an id of its own for aria-controls to point
  // at the right content.
  const contentId = useId();
  // Closing a section unmounts its text and children, so any state inside them is lost. The
  // wrapping div stays, which keeps the target of aria-controls in the page while the section is
  // closed. A hook called by the component around a section, as in the chat routing one, keeps
  // running.
  return (
    <div>
      <button
        type="button"
        aria-expanded={isOpen}
        aria-controls={contentId}
        className={styles.section__header}
        onClick={() => setIsOpen(!isOpen)}
      >
        <Text size="lg" bold>
          {title}
        </Text>
        <Icon source={ChevronDown} className={styles.section__chevron} />
      </button>
      <div id={contentId} className={styles.section__content}>
        {isOpen && (
          <>
            <Text className={styles.muted}>{text}</Text>
            {children}
          </>
        )}
      </div>
    </div>
  );
}
