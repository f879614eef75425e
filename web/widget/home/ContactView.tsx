/*
 * Lists the ways to get in touch in up to three sections: the chat, the forms and the social
 * links. The channels are derived from the store, and a section without entries is left out
 * together with its heading. Chat and form rows switch the widget's current view, while social
 * rows are links that take the shared new-tab attributes.
 */
import styled from "@emotion/styled";
import type { ReactNode } from "react";
import { ForwardChevron } from "../forms/steps/arrows";
import { getFormDraft } from "../store/drafts";
import { useLocalize, useWidgetStore } from "../store/store-context";
import { AgentLine, ContactAvatar, UnseenCount } from "./cards/ContactSummary";
import { getContactCardData } from "./contact-card-data";
import { type ContactChannels, getContactChannels } from "./contact-options";
import { getFormDraftId } from "./forms/step-form-model";
import { useStoreValue } from "./use-store-value";
import { ListCard, NEW_TAB, RowButton, RowLink, RowText, ViewHeading, ViewScroller } from "./view-parts";

const SectionHeading = styled.h2(({ theme }) => ({
  margin: "0 4px 6px",
  color: theme.colors.secondaryTextColor,
  fontSize: 13,
  fontWeight: 600,
}));

const Hint = styled.span(({ theme }) => ({ color: theme.colors.quickRepliesColor, ...theme.typography.caption }));

function Section({ heading, children }: { heading: string; children: ReactNode }) {
  return (
    <section>
      <SectionHeading>{heading}</SectionHeading>
      <ListCard>{children}</ListCard>
    </section>
  );
}

/**
 * One row per form. The form name serves twice: it builds the name of the view to open, so
 * "contact" leads to "Form-contact", and it gives the id under which the draft is looked up.
 */
function FormEntry({ formName, label, icon: Icon }: ContactChannels["forms"][number]) {
  const store = useWidgetStore();
  // A missing draft counts as no answers. The hint to continue depends on the number of keys, so
  // an answer that was emptied but still has its key keeps the hint visible.
  const values = getFormDraft(store, getFormDraftId(formName))?.answers ?? {};
  return (
    <RowButton type="button" onClick={() => store.setCurrentView(`Form-${formName}`)}>
      <Icon aria-hidden />
      <RowText>{label}</RowText>
      {Object.keys(values).length > 0 && <Hint>{store.localize("continue_writing")}</Hint>}
      <ForwardChevron />
    </RowButton>
  );
}

export function ContactView() {
  const store = useWidgetStore();
  const localize = useLocalize();
  const { chat, forms, socials } = useStoreValue(getContactChannels);
  // The card data is read only when the chat is offered; otherwise the falsy value of chat itself
  // hides the section below.
  const contact = chat && getContactCardData(store);
  return (
    <ViewScroller>
      <ViewHeading>{localize("contact_us")}</ViewHeading>
      {contact && (
        <Section heading={localize("chat")}>
          <RowButton type="button" onClick={() => store.setCurrentView("Chat")}>
            <ContactAvatar avatarUrl={contact.avatarUrl} currentAgentName={contact.agentName} />
            <AgentLine {...contact} lines={2} />
            <UnseenCount count={contact.unseenMessagesCount} />
            <ForwardChevron />
          </RowButton>
        </Section>
      )}
      {forms.length > 0 && (
        <Section heading={localize("email")}>
          {forms.map((form) => (
            <FormEntry key={form.formName} {...form} />
          ))}
        </Section>
      )}
      {socials.length > 0 && (
        <Section heading={localize("socials")}>
          {socials.map(({ label, targetUrl, icon: Icon }) => (
            <RowLink key={label} href={targetUrl} {...NEW_TAB}>
              <Icon aria-hidden />
              <RowText>{label}</RowText>
              <ForwardChevron />
            </RowLink>
          ))}
        </Section>
      )}
    </ViewScroller>
  );
}
