/*
 * Lets the customer rate the chat with a thumb up or down and then add a comment. `RatingButtons`
 * joins the plain `ThumbButtons` to the chat's rate and passes each new rate to its parent through
 * `onRate`. The parent is then free to show `RatingCommentModal`, which sends the comment
 * separately from the rate.
 */
import styled from "@emotion/styled";
import { useId } from "react";
import { IconButton } from "../../elements/buttons";
import { ThumbDownIcon, ThumbUpIcon } from "../../elements/icons/widget-icons";
import { Row } from "../../elements/layout";
import { ModalHeading, WidgetModal } from "../../elements/WidgetModal";
import { WidgetTooltip } from "../../elements/WidgetTooltip";
import { FormContainer } from "../../forms/FormContainer";
import { TextareaField } from "../../forms/fields/TextFields";
import type { Rate } from "../../store/records.types";
import { useIsPreview, useLocalize, useWidgetSelector, useWidgetStore } from "../../store/store-context";
import { type RateSource, sendRateComment, useChatRate } from "./rating-state";

export const RATES = ["good", "bad"] as const;
export const RATE_ICONS = { good: ThumbUpIcon, bad: ThumbDownIcon };

/**
 * The doubled `&&` makes this rule more specific than a single class, so the colours win over the
 * button's own. An unselected button gets no extra style.
 */
const RateButton = styled(IconButton)<{ rate: Rate }>(({ theme: { colors }, active, rate }) => {
  const [background, color] =
    rate === "good" ? [colors.success, colors.successContrast] : [colors.error, colors.errorContrast];
  return active && { "&&": { background, color } };
});

interface ThumbButtonsProps {
  selected: Rate | null;
  onPress: (rate: Rate) => void;
  variant?: "normal" | "small";
}

/**
 * Holds no state: the parent says what is selected and decides what a press means.
 */
export function ThumbButtons({ selected, onPress, variant = "normal" }: ThumbButtonsProps) {
  const localize = useLocalize();
  // A rate has to reach the server, so both buttons are off unless the connection is up.
  const disabled = useWidgetSelector((store) => store.getConnectionState() !== "connected");
  return (
    <Row noShrink>
      {RATES.map((rate) => {
        const Icon = RATE_ICONS[rate];
        // The selected thumb offers to cancel, the other to rate. With "good" selected, the labels
        // are `cancel_good_rating` and `rate_bad_and_open_modal`.
        const isSelected = rate === selected;
        return (
          <WidgetTooltip
            key={rate}
            isDisabled={disabled}
            description={localize(isSelected ? "rate_me_cancel_tooltip" : `rate_me_${rate}_tooltip`)}
          >
            <RateButton
              rate={rate}
              aria-label={localize(isSelected ? `cancel_${rate}_rating` : `rate_${rate}_and_open_modal`)}
              active={isSelected}
              disabled={disabled}
              buttonSize={variant === "small" ? 26 : 32}
              onClick={() => onPress(rate)}
            >
              <Icon size={variant === "small" ? 16 : 20} />
            </RateButton>
          </WidgetTooltip>
        );
      })}
    </Row>
  );
}

/** Asks for a comment on the rate. Render it apart from the buttons, which go when the chat ends. */
export function RatingCommentModal({ selectedRate, onClose }: { selectedRate: Rate; onClose: () => void }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  // One id names both the modal and its text field, so the heading serves as the label of each.
  const labelId = useId();
  const Icon = RATE_ICONS[selectedRate];
  return (
    <WidgetModal
      labelledBy={labelId}
      icon={<Icon aria-label={localize(`rate_me_confirmation_${selectedRate}`)} />}
      onClose={onClose}
    >
      <ModalHeading as="p" id={labelId}>
        {localize("rate_me_add_comment")}
      </ModalHeading>
      <FormContainer<{ comment?: string }>
        id="rate_comment"
        submitLabel={localize("button_add_feedback")}
        disabled={useIsPreview()}
        validate={({ comment }) => (comment?.trim() ? {} : { comment: localize("survey_fill_in_required_fields") })}
        onSubmit={({ comment = "" }) => {
          // Nothing is awaited: the modal closes at once, and a refused comment is kept in the
          // chat as `unsentRateComment`. The rate isn't sent along, since `toggleRate` has already
          // requested it. Validation trims only to find blank comments, so the text goes out with
          // its outer spaces.
          sendRateComment(store, comment, selectedRate);
          onClose();
        }}
      >
        <TextareaField name="comment" required ariaLabelledBy={labelId} placeholder={localize("rate_me_placeholder")} />
      </FormContainer>
    </WidgetModal>
  );
}

export interface RatingButtonsProps extends Pick<ThumbButtonsProps, "variant"> {
  /**
   * Goes along with the update request, to tell a rate given in the agent bar from one given in
   * the prompt.
   */
  source: RateSource;
  /** Gets the new rate, for the comment; null when it was cancelled. */
  onRate: (rate: Rate | null) => void;
}

export function RatingButtons({ source, variant, onRate }: RatingButtonsProps) {
  const { selected, toggleRate } = useChatRate(source);
  // With "good" selected, pressing "good" passes null to `onRate` and pressing "bad" passes "bad".
  // The parent gets the value at once, before the request has an answer.
  return <ThumbButtons selected={selected} variant={variant} onPress={(rate) => onRate(toggleRate(rate))} />;
}
