/*
 * Shows one slide at a time, with arrows that go round in a circle and dots that mark the place. A
 * resize observer on the section picks between a full form and a compact one, and the compact form
 * hides its slide behind a toggle button. The slide number, the form and the folded state are
 * separate, so a change of width keeps the slide that was being shown.
 */
import { type ComponentType, useCallback, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronLeft } from "@/icons/lib/ChevronLeft";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { Copilot } from "@/icons/lib/Copilot";
import { AnswersIllustration, SourcesIllustration, SuggestionsIllustration } from "./CopilotIllustrations";
import styles from "./CopilotIntroBanner.module.css";

/**
 * The illustration is kept as a component, not as an element, so only the slide on show is
 * rendered. Titles serve as React keys for the dots and must differ from each other.
 */
interface Slide {
  title: string;
  description: string;
  Illustration: ComponentType;
}

/**
 * Typed as a list with at least one entry, so that SLIDES[0] is a certain fallback for the type
 * checker and the modulo in move never divides by zero.
 */
const SLIDES: readonly [Slide, ...Slide[]] = [
  {
    title: "Ask while you chat",
    description: "Copilot answers your questions beside every conversation, and says where it found the answer.",
    Illustration: AnswersIllustration,
  },
  {
    title: "Reply faster",
    description: "Get a suggested reply to your customer's last message, ready to send or to edit.",
    Illustration: SuggestionsIllustration,
  },
  {
    title: "It knows what your team knows",
    description:
      "Copilot learns from websites, files and articles. Customers never see them, only your teammates' answers.",
    Illustration: SourcesIllustration,
  },
];

const LABEL = "Meet Copilot";
/**
 * Below 640 the banner turns compact and above 664 it turns full. From 640 to 664 it keeps what it
 * had: at 650 it stays compact after 630, but full after 700.
 */
const COMPACT_BELOW = 640;
const FULL_ABOVE = 664;

/** Introduces the Copilot in a few slides. Where there is little room they are folded away at first. */
export function CopilotIntroBanner() {
  const [index, setIndex] = useState(0);
  // Starts in the full form, so a first measured width between the two limits leaves it full.
  const [isCompact, setIsCompact] = useState(false);
  // Matters in the compact form alone. It isn't reset when the banner grows, so a banner that was
  // unfolded is still unfolded when it gets narrow again.
  const [isExpanded, setIsExpanded] = useState(false);
  // The empty dependency list keeps this ref the same function on each render. A new one would
  // make React detach and attach it again, and so observe the element anew. What observe returns
  // is passed on to React, which runs a function returned from a ref as its cleanup.
  const ref = useCallback(
    (element: HTMLElement | null) =>
      sharedResizeObserver.observe(element, ({ width }) =>
        // In between it keeps its form, so that a scrollbar can't make it jump.
        setIsCompact((was) => (width < COMPACT_BELOW ? true : width > FULL_ABOVE ? false : was)),
      ),
    [],
  );
  const { title, description, Illustration } = SLIDES[index] ?? SLIDES[0];
  // The length is added first because % keeps a minus sign in JavaScript. With three slides, back
  // from the first gives (0 - 1 + 3) % 3 = 2, and on from the last gives (2 + 1 + 3) % 3 = 0.
  const move = (step: number) => setIndex((index + step + SLIDES.length) % SLIDES.length);

  const renderArrow = (label: string, icon: typeof ChevronLeft, step: number) => (
    <Button
      kind="float"
      size={isCompact ? "sm" : "xs"}
      icon={icon}
      tooltipContent={label}
      tooltipProps={{ portal: true }}
      onClick={() => move(step)}
    />
  );
  const previous = renderArrow("Previous", ChevronLeft, -1);
  const next = renderArrow("Next", ChevronRight, 1);
  // Hidden from screen readers, since the dots carry no text. What they do get is the slide's
  // text, which sits in a polite live region and is read out when it changes.
  const dots = (
    <span className={styles.dots} aria-hidden>
      {SLIDES.map((slide, at) => (
        <span key={slide.title} className={classNames(styles.dot, at === index && styles["dot--active"])} />
      ))}
    </span>
  );

  return (
    <section
      ref={ref}
      aria-roledescription="carousel"
      aria-label={LABEL}
      className={classNames(styles.banner, isCompact && styles["banner--compact"])}
    >
      {isCompact && (
        <button
          type="button"
          className={styles.toggle}
          aria-expanded={isExpanded}
          onClick={() => setIsExpanded(!isExpanded)}
        >
          {!isExpanded && <Icon source={Copilot} size="medium" />}
          <Text bold>{LABEL}</Text>
          <Icon source={isExpanded ? ChevronUp : ChevronDown} size="small" className={styles.chevron} />
        </button>
      )}
      {(!isCompact || isExpanded) && (
        <>
          <div className={styles.illustration}>
            <Illustration />
          </div>
          <div className={styles.text} aria-live="polite">
            {!isCompact && (
              <Text as="div" size="xs" uppercase className={styles.caption}>
                {LABEL} · {index + 1}/{SLIDES.length}
              </Text>
            )}
            <Heading as="h2" size="xs">
              {title}
            </Heading>
            <Text as="p" className={styles.description}>
              {description}
            </Text>
          </div>
          <div className={styles.controls}>
            {isCompact ? (
              <>
                {previous}
                {dots}
                {next}
              </>
            ) : (
              <>
                <span className={styles.arrows}>
                  {previous}
                  {next}
                </span>
                {dots}
              </>
            )}
          </div>
        </>
      )}
    </section>
  );
}
