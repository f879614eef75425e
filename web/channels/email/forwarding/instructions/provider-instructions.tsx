/*
 * Holds what the user reads while switching on forwarding: a name and icon for each provider, and
 * the header, steps and footer that belong to it. `getProviderInstructions` builds the content
 * from the inbox address, the analytics placement and a callback for handing the job to an
 * administrator. Its local helpers make the address field and the links, so the wording differs
 * between providers while clicks are reported in the same way. Nothing is stored between calls; a
 * new address or placement needs a new call.
 */
import type { ReactNode } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { LinkButton } from "@/design-system/link/LinkButton";
import { getConfig } from "@/foundation/config/config.instance";
import { HelpArticle, helpArticleUrl } from "@/foundation/links/help-article-url";
import type { IconComponent } from "@/icons/icon-component";
import { Building } from "@/icons/lib/Building";
import { EmailAt } from "@/icons/lib/EmailAt";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { GoogleLightModeColored } from "@/icons/lib/GoogleLightModeColored";
import { track } from "@/services/analytics/analytics.instance";
import type { EmailProvider } from "@/services/fernholt/mailboxes/forwarding-emails.instance";
import type { ForwardingPlacement } from "../../email-analytics";
import { ForwardingAddressField } from "./ForwardingAddressField";
import styles from "./Instructions.module.css";

/**
 * What the texts need from the place that shows them. The inbox address ends up in the copy field,
 * and `usage` goes along with each tracked link click, so the same instructions can be told apart
 * by where they were read.
 */
export interface InstructionsContext {
  address: string;
  usage: ForwardingPlacement;
  /**
   * Used only by the Microsoft 365 header, where a user without administrator rights can pass the
   * instructions on.
   */
  onSendInstructionsClick: () => void;
}

/**
 * Typed as a full `Record`, so a provider added to `EmailProvider` fails to compile until it has a
 * name and an icon here and its own entry in `getProviderInstructions`.
 */
export const EMAIL_PROVIDERS: Record<EmailProvider, { name: string; icon: IconComponent }> = {
  gmail: { name: "Gmail / Google Workspace", icon: GoogleLightModeColored },
  outlook: { name: "Microsoft Outlook", icon: EmailLetter },
  office365: { name: "Microsoft 365", icon: Building },
  other: { name: "Other provider", icon: EmailAt },
};

interface ProviderInstructions {
  /**
   * Only `office365` sets a header, so a renderer has to cope with `undefined`.
   */
  header?: ReactNode;
  /**
   * In the order in which the user carries them out. The fragments have no React keys of their
   * own, so code that maps over the steps must supply them, for example from the index.
   */
  steps: ReactNode[];
  footer: ReactNode;
}

/**
 * The last step for every provider but Gmail, whose list ends with Google's verification e-mail
 * and the guided steps that follow it.
 */
const TEST_STEP = "Send a test email and check if it appears as a ticket in Ruxo.";

/** How to switch forwarding on at each e-mail provider. */
export function getProviderInstructions({
  address,
  usage,
  onSendInstructionsClick,
}: InstructionsContext): Record<EmailProvider, ProviderInstructions> {
  // Read during the call and not while the module loads, so the configuration has to be ready only
  // when instructions are built.
  const urls = getConfig().emailProviders;
  // One element placed in the steps of all four providers. React creates a separate field wherever
  // it is rendered, so the shared constant carries no shared state. The label is hidden because
  // the sentence around the field already says what it holds.
  const addressField = (
    <div className={styles.field}>
      <ForwardingAddressField address={address} placement={usage} hideLabel />
    </div>
  );
  // `linkId` becomes the `action` of the click event: the Gmail settings link shown with `usage`
  // "setup_modal" reports "GMAIL_FORWARDING_SETTINGS" with that placement. Two links with the same
  // ID could not be told apart in analytics. The tracker is fetched on the click, not while the
  // text is built.
  const link = (linkId: string, href: string, text: string, bold = true) => (
    <ExternalLink bold={bold} href={href} onClick={() => track().buttonClicked({ action: linkId, placement: usage })}>
      {text}
    </ExternalLink>
  );
  // Adds the full stop itself, so `text` must come without one. The link is not bold here, unlike
  // the links inside the steps.
  const learnMore = (linkId: string, article: string, text: string) => (
    <>Learn more about {link(linkId, helpArticleUrl(article), text, false)}.</>
  );

  // Builds the content of all providers on each call, and the caller picks one by key. For
  // Microsoft 365 the outbound anti-spam policy is changed before the forwarding address is
  // entered, because the default policy there blocks automatic forwarding to outside addresses.
  return {
    gmail: {
      steps: [
        <>
          <b>Copy</b> the forwarding address below.{addressField}
        </>,
        <>
          <b>Go to Gmail's</b>{" "}
          {link("GMAIL_FORWARDING_SETTINGS", urls.gmailForwarding, "Forwarding and POP/IMAP settings")}, <b>then:</b>
          <br />
          Click <b>Add a forwarding address</b>,
          <br />
          <b>Paste</b> the forwarding address,
          <br />
          <b>Follow</b> Google's verification instructions.
        </>,
        <>
          After verification, click <b>Proceed</b> and <b>OK</b>.
        </>,
        <>
          <b>Come back to Ruxo.</b> When Google's verification email arrives, we'll show a popup and guide you through{" "}
          <b>the last two steps.</b>
        </>,
      ],
      footer: learnMore(
        "GMAIL_FORWARDING_HELP_CENTER",
        HelpArticle.EMAIL_FORWARDING_GMAIL,
        "Gmail/Google Workspace email forwarding",
      ),
    },
    outlook: {
      steps: [
        <>
          Access Microsoft Outlook's{" "}
          {link("OUTLOOK_FORWARDING_SETTINGS", urls.outlookForwarding, "forwarding settings")}.
        </>,
        "Enable forwarding.",
        <>Enter the forwarding address.{addressField}</>,
        <>
          Select <b>Close</b> to save changes.
        </>,
        TEST_STEP,
      ],
      footer: learnMore(
        "OUTLOOK_FORWARDING_HELP_CENTER",
        HelpArticle.EMAIL_FORWARDING_OUTLOOK,
        "Microsoft Outlook email forwarding",
      ),
    },
    office365: {
      header: (
        <Alert kind="info">
          You must be an Exchange or Global administrator in Microsoft 365 to set up forwarding.
          <br />
          Not an administrator?{" "}
          <LinkButton onClick={onSendInstructionsClick}>
            Send forwarding instructions to your organization's administrator.
          </LinkButton>
        </Alert>
      ),
      steps: [
        <>
          Access {link("MICROSOFT365_ACTIVE_USERS", urls.microsoft365ActiveUsers, "Active users")} in the Microsoft 365
          Admin Center.
        </>,
        "Select the name of the user whose email address you want to forward, then select the Mail tab.",
        <>
          Select <b>Manage email forwarding.</b>
        </>,
        <>
          Select{" "}
          {link("MICROSOFT365_ANTI_SPAM_POLICIES", urls.microsoft365AntiSpam, "Manage outbound anti-spam policies")}
        </>,
        <>
          Select <b>Anti-spam outbound policy (Default)</b> settings.
        </>,
        <>
          Select <b>Edit protection settings</b>, change the value in the Automatic forwarding to{" "}
          <b>On - Forwarding is enabled</b>, and save changes.
        </>,
        <>
          Select <b>Forward all emails sent to this mailbox</b> and enter the Fernholt's forwarding address.
          {addressField}
        </>,
        "Save changes.",
        TEST_STEP,
      ],
      footer: learnMore(
        "MICROSOFT365_FORWARDING_HELP_CENTER",
        HelpArticle.EMAIL_FORWARDING_OFFICE365,
        "Microsoft Office 365 email forwarding",
      ),
    },
    other: {
      steps: [
        "Open the forwarding settings of your email provider.",
        <>Add this address as the destination for a copy of every email.{addressField}</>,
        "Save changes.",
        TEST_STEP,
      ],
      footer: learnMore("OTHER_FORWARDING_HELP_CENTER", "email-forwarding", "email forwarding"),
    },
  };
}
