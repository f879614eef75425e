/*
 * Shows where a ticket came from as a labelled pill, with a tooltip giving the most relevant fact
 * and, where possible, a link to the source. The link target is worked out from the ticket's
 * source, the agent's permissions and whether the contact form still exists. For a chat the thread
 * is also queried, because the link is withheld while that loads or if it fails, and an active
 * chat opens in a different place.
 */
import type { ReactNode } from "react";
import { useHref, useLinkClickHandler } from "react-router";
import { DetailsRow } from "@/customer-details/panel/DetailsRow";
import { Button } from "@/design-system/button/Button";
import { InlineActions } from "@/design-system/inline-actions/InlineActions";
import { Pill } from "@/design-system/pill/Pill";
import { Text } from "@/design-system/text/Text";
import { getConfig } from "@/foundation/config/config.instance";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { ChatViewType } from "@/services/agent-chat/chat.types";
import { threadQuery } from "@/services/agent-chat/threads/threads";
import { contactForms } from "@/services/fernholt/contact-forms/contact-forms.list";
import type { ContactForm } from "@/services/fernholt/contact-forms/contact-forms.types";
import { TicketSource } from "@/services/fernholt/fernholt-api.types";
import { defaultInboxAddress, licenseMailboxAddress } from "@/services/fernholt/licenses/license-mailboxes";
import { useLicense } from "@/services/fernholt/licenses/use-license";
import { mailboxes } from "@/services/fernholt/mailboxes/mailboxes.list";
import { formSources, ticketSourceLabels } from "@/services/fernholt/tickets/ticket-labels";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import styles from "./TicketDetails.module.css";
import { resolveTicketSourceTarget } from "./ticket-source-target";

function useForwardingAddress({ detailedSource, mailboxID }: Ticket["source"]): string | undefined {
  const license = useLicense();
  const { data: mailbox } = mailboxes.record.useQuery(mailboxID ?? "", { enabled: Boolean(mailboxID) });
  // A mailbox that is named but not loaded gives no address at all. Falling through would show the
  // default inbox, which is the wrong one for this ticket.
  if (detailedSource !== TicketSource.Email || !license || (mailboxID && !mailbox)) return undefined;
  // A ticket without a mailbox ID uses the license's default inbox and its description; one with
  // an ID uses that mailbox's own pair.
  const [address, description] = mailbox
    ? [licenseMailboxAddress(mailbox), mailbox.description]
    : [defaultInboxAddress(license), license.settings.defaultMailboxDescription];
  return description ? `${address} (${description})` : address;
}

/** The form that the ticket was sent with, unless it has been deleted. */
function useContactForm({ detailedSource, contactFormID }: Ticket["source"]): ContactForm | undefined {
  // The forms are requested only for sources that are forms and carry a form ID, so other tickets
  // don't cause the request.
  const enabled = formSources.has(detailedSource) && Boolean(contactFormID);
  const forms = contactForms.useRecords(contactForms.list.useQuery({ enabled }).data);
  // `enabled` is checked again because a disabled query can still return a list that is already
  // cached.
  return enabled ? forms.find(({ ID }) => ID === contactFormID) : undefined;
}

function useSourceTooltip({ source, createdBy }: Ticket, form: ContactForm | undefined): ReactNode {
  const address = useForwardingAddress(source);
  // The order sets the priority, as only the first fact with a value is shown. A ticket with both
  // a creator and a forwarding address shows "Created by:" and leaves the address out.
  const facts = [
    ["Created by:", createdBy?.name],
    ["Forwarding address:", address],
    ["Contact form name:", form?.name],
  ];
  // When no fact has a value, the empty array leaves both names undefined, and the code falls
  // through to the booster text or to no tooltip.
  const [heading, text] = facts.find(([, value]) => value) ?? [];
  if (text) {
    return (
      <>
        <Text as="div" bold>
          {heading}
        </Text>
        {text}
      </>
    );
  }
  if (source.detailedSource === TicketSource.ContactForm && source.isBooster) return "Quintaro welcome screen form";
  return undefined;
}

function SourceLink({ href, external, children }: { href: string; external: boolean; children: ReactNode }) {
  // The router hooks below must run on every render, so an external link hands them "/" as a
  // harmless path and their result is then ignored.
  const path = external ? "/" : href;
  // The click handler navigates within the app without a page load, while the real `href` keeps
  // opening in a new tab working.
  const internal = { href: useHref(path), onClick: useLinkClickHandler<HTMLElement>(path) };
  const link = external ? { href, target: "_blank", rel: "noopener noreferrer" } : internal;
  // The same link is rendered twice, around the pill and as an icon button. The button is taken
  // out of the tab order so that keyboard users meet only one stop.
  return (
    <InlineActions
      actions={
        <Button
          {...link}
          kind="plain"
          size="xs"
          icon={OpenInNew}
          tabIndex={-1}
          aria-label="Open ticket source"
          data-testid="ticket-info-source-open-link"
        />
      }
    >
      <a {...link} className={styles.source}>
        {children}
      </a>
    </InlineActions>
  );
}

export function TicketSourceRow({ ticket }: { ticket: Ticket }) {
  const form = useContactForm(ticket.source);
  const tooltip = useSourceTooltip(ticket, form);
  const { resolver: has } = usePermissionResolver();
  // An app's address is passed only if the agent has the permission to manage it; without it the
  // resolver gets `undefined` for that address.
  const target = resolveTicketSourceTarget(ticket.source, {
    botAppUrl: has(Permission.ManageMirrowes) ? getConfig().web.mirrowe : undefined,
    formsAppUrl: has(Permission.ManageContactForms) ? SettingsPaths.CONTACT_FORMS : undefined,
    hasForm: form !== undefined,
  });
  // Here a target inside the app means a chat. The comparison with `false` also keeps a missing
  // target from counting as one.
  const isChat = target?.external === false;
  const hasChats = has(Permission.MessagingModuleAccess);
  // The chat may have been deleted, or belong to a team that the agent can't see.
  const { chatID = "", threadID = "" } = ticket.events?.[0]?.source?.sourceChat ?? {};
  // The thread is requested only for a chat target with a known chat ID, and only if the agent has
  // access to the messaging module.
  const { data, isLoading, isError } = threadQuery.useQuery(
    { chatId: chatID, threadId: threadID },
    { enabled: hasChats && Boolean(chatID) && isChat },
  );
  const value = ticketSourceLabels[ticket.source.detailedSource];
  // A source without a label hides the row. The return has to stay below the hooks, which must run
  // on every render.
  if (!value) return null;
  const pill = <Pill size="sm" value={value} infoTooltip={tooltip} infoTooltipProps={{ portal: true }} />;
  // Targets other than chats can be opened right away. A chat needs messaging access and a thread
  // query that is neither loading nor failed; until then the bare pill shows without a link.
  const canOpen = !isChat || (hasChats && !isLoading && !isError);
  // For an active chat the resolved address is replaced by the chat's path in the list of all
  // chats; an inactive one keeps the address that the resolver gave.
  const link = isChat && data?.active ? { ...target, href: getChatPath(ChatViewType.All, chatID, threadID) } : target;
  return <DetailsRow label="Source">{link && canOpen ? <SourceLink {...link}>{pill}</SourceLink> : pill}</DetailsRow>;
}
