/*
 * Draws lists of questions that unfold their answers, alone or inside a card that cuts the list
 * short. `Accordion` holds the index of the open item and gives each `AccordionItem` its state and
 * a toggle, so the items keep no state of their own. `AccordionCard` passes on the first items and
 * hints at the rest with a faded row and a button.
 */
import styled from "@emotion/styled";
import { type ReactNode, useId, useState } from "react";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { WidgetActionButton } from "../../elements/buttons";
import { TextLink } from "../../text/links";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { CardHeading, ListCard, MutedText, RowButton, RowText } from "../view-parts";

export interface AccordionEntry {
  summary: string;
  details: string;
}

const Heading = styled.h3({ margin: 0, font: "inherit" });

/**
 * The arrow is found as the last svg child and turned by `aria-expanded`, so a user of this button
 * sets the attribute and needs no styling for it. The disabled look fades the row out towards the
 * bottom, which suits the teaser in `AccordionCard`.
 */
export const Disclosure = styled(RowButton)<{ isDimmed?: boolean }>(({ isDimmed, theme }) => ({
  color: isDimmed ? theme.colors.secondaryTextColor : undefined,
  "> svg:last-of-type": { color: theme.colors.secondaryTextColor, transition: "transform 200ms" },
  "&[aria-expanded=true] > svg:last-of-type": { transform: "rotate(180deg)" },
  ":disabled": { cursor: "default", maskImage: "linear-gradient(rgba(0, 0, 0, 0.6), transparent 85%)" },
}));

/**
 * Going from `0fr` to `1fr` animates to the height of the content without measuring it. The inner
 * div must hide its overflow, or the row could not shrink below its content.
 */
const Panel = styled.div<{ isOpen: boolean }>(({ isOpen, theme }) => ({
  display: "grid",
  gridTemplateRows: isOpen ? "1fr" : "0fr",
  transition: `grid-template-rows 250ms ${theme.easings.swift}`,
  "> div": { overflow: "hidden" },
}));

/**
 * `pre-line` keeps the line breaks written in the text.
 */
const Details = styled(MutedText)({ padding: "2px 12px 12px", whiteSpace: "pre-line", a: { color: "inherit" } });

interface AccordionItemProps {
  item: AccordionEntry;
  onToggle: () => void;
  extended: boolean;
  isAnyExtended: boolean;
  headingLevel: 2 | 3;
}

/**
 * The answer stays in the DOM while closed, because the height animation and `aria-controls` need
 * the panel. `inert` therefore has to keep its links out of the tab order.
 */
export function AccordionItem({ item, onToggle, extended, isAnyExtended, headingLevel }: AccordionItemProps) {
  const panelId = useId();
  return (
    <div>
      <Heading as={`h${headingLevel}`}>
        <Disclosure
          type="button"
          isDimmed={isAnyExtended && !extended}
          aria-expanded={extended}
          aria-controls={panelId}
          onClick={onToggle}
        >
          <RowText>{item.summary}</RowText>
          <ChevronDown aria-hidden />
        </Disclosure>
      </Heading>
      <Panel id={panelId} isOpen={extended} aria-hidden={!extended} inert={!extended}>
        <div>
          <Details>
            <MarkdownTemplate template={item.details} preserveLists linkComponent={TextLink} />
          </Details>
        </div>
      </Panel>
    </div>
  );
}

/** At most one item is open. */
export function Accordion({ items, headingLevel }: { items: AccordionEntry[]; headingLevel: 2 | 3 }) {
  // Null means that all are closed. With item 1 open, a click on item 2 stores 2 and so closes 1,
  // and a second click on item 2 stores null.
  const [openIndex, setOpenIndex] = useState<number | null>(null);
  return [...items.entries()].map(([index, item]) => (
    <AccordionItem
      key={index}
      item={item}
      headingLevel={headingLevel}
      extended={index === openIndex}
      isAnyExtended={openIndex !== null}
      onToggle={() => setOpenIndex(index === openIndex ? null : index)}
    />
  ));
}

const Cover = styled.img({ width: "100%", maxHeight: 140, borderRadius: 12, objectFit: "cover" });

const Title = styled(CardHeading)({ padding: "12px 12px 6px" });

const Footer = styled.div({ display: "grid", padding: "0 12px 12px" });

interface AccordionCardProps {
  card: {
    heading: ReactNode;
    image?: string;
    items: AccordionEntry[];
    buttons: { text: string; value: string; role: "primary" | "default"; type: string }[];
  };
  onButtonClick: () => void;
  visibleElementsLimit: number;
}

/**
 * Of the buttons just the first is used, and it appears only together with a teaser, when there is
 * more to see than the card shows.
 */
export function AccordionCard({
  card: {
    heading,
    image,
    items,
    buttons: [button],
  },
  onButtonClick,
  visibleElementsLimit,
}: AccordionCardProps) {
  // The first item past the limit. With 5 items and a limit of 3, items 0 to 2 can be opened and
  // item 3 is the teaser. With 3 items this is undefined, and both teaser and button are left out.
  const teaser = items[visibleElementsLimit];
  return (
    <ListCard>
      {image && <Cover src={image} alt="" data-testid="accordion-card-img" />}
      <Title>{heading}</Title>
      <Accordion items={items.slice(0, visibleElementsLimit)} headingLevel={3} />
      {teaser && (
        <Disclosure type="button" disabled aria-hidden>
          <RowText>{teaser.summary}</RowText>
          <ChevronDown />
        </Disclosure>
      )}
      {teaser && button && (
        <Footer>
          <WidgetActionButton variant={button.role} value={button.value} onClick={onButtonClick}>
            {button.text}
          </WidgetActionButton>
        </Footer>
      )}
    </ListCard>
  );
}
