/*
 * Presents the configured questions twice: as a short card for the home screen and as a full view.
 * Both take the questions from the FAQ feature through one hook. The card's button leads to the
 * full view, which in turn offers the contact form when that view exists.
 */
import styled from "@emotion/styled";
import { TipsAndUpdates } from "@/icons/lib/TipsAndUpdates";
import { WidgetActionButton } from "../elements/buttons";
import { ForwardArrow } from "../forms/steps/arrows";
import { getFeature } from "../store/conditions";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../store/store-context";
import { Accordion, AccordionCard } from "./cards/Accordion";
import { ListCard, MutedText, ViewHeading, ViewScroller } from "./view-parts";

export const FAQ_CARD_LIMIT = 3;

/**
 * Throws when the feature has no questions property, so callers must check before rendering. The
 * home screen does this by showing the card only for a list that is not empty.
 */
function useQuestions() {
  const questions = useWidgetSelector((store) => getFeature(store, "faq")?.properties?.questions);
  if (!questions) throw new Error("FAQ feature is not configured");
  return questions;
}

export function FaqCard() {
  const store = useWidgetStore();
  const localize = useLocalize();
  const heading = (
    <>
      <TipsAndUpdates aria-hidden />
      {localize("quick_answers")}
    </>
  );
  // The limit applies to the card alone; with four questions the fourth appears only in the full
  // view. The button does nothing if no FAQ view is registered.
  return (
    <AccordionCard
      card={{
        heading,
        items: useQuestions(),
        buttons: [{ text: localize("show_all_questions"), value: "faq", role: "primary", type: "faq" }],
      }}
      visibleElementsLimit={FAQ_CARD_LIMIT}
      onButtonClick={() => store.getView("FAQ") && store.setCurrentView("FAQ")}
    />
  );
}

const Closing = styled.div({ display: "grid", justifyContent: "center", gap: 10, padding: "8px 0", fontSize: 14 });

export function FaqView() {
  const store = useWidgetStore();
  const localize = useLocalize();
  const questions = useQuestions();
  // Without a registered contact form the closing prompt is left out, so its button cannot lead
  // nowhere.
  const hasContactForm = useWidgetSelector((store) => Boolean(store.getView("Form-contact")));
  return (
    <ViewScroller>
      <ViewHeading>{localize("quick_answers")}</ViewHeading>
      <ListCard>
        <Accordion items={questions} headingLevel={2} />
      </ListCard>
      {hasContactForm && (
        <Closing>
          <MutedText>{localize("didnt_find_what_looking_for")}</MutedText>
          <WidgetActionButton onClick={() => store.setCurrentView("Form-contact")}>
            {localize("write_to_us")}
            <ForwardArrow />
          </WidgetActionButton>
        </Closing>
      )}
    </ViewScroller>
  );
}
