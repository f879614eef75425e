/*
 * Asks for a rating with a row of stars that behave as a radio group. The form field holds the
 * choice as a string, while the star under the mouse is local state for the preview. A
 * transparent-looking input lies over each star, so keyboard and screen reader use the radio
 * buttons and the icons are hidden from them.
 */
import styled from "@emotion/styled";
import { useState } from "react";
import { Star } from "@/icons/lib/Star";
import { FieldGroup } from "../../forms/fields/FieldGroup";
import { CoveringInput, type FieldProps, focusOutline, keepFocus } from "../../forms/fields/field-parts";
import { useFieldId } from "../../forms/fields/use-form-text-field";
import { useFormField } from "../../forms/form-state";
import type { Localize } from "../../store/texts";
import { RATING_LABELS } from "./built-in-forms";

const Row = styled.div({ display: "flex", justifyContent: "space-between" });

const Ends = styled(Row)(({ theme }) => ({ padding: "0 4px", color: theme.colors.secondaryTextColor, fontSize: 12 }));

const STAR_COLOR = "#F5A800";

/**
 * The focus outline is drawn on the icon, which works as long as the svg comes directly after the
 * input.
 */
const StarBox = styled.span<{ isFilled: boolean }>(({ isFilled, theme }) => ({
  position: "relative",
  color: isFilled ? STAR_COLOR : theme.colors.secondaryTextColor,
  svg: { display: "block", borderRadius: 8 },
  path: { fill: isFilled ? STAR_COLOR : "transparent", strokeWidth: 0.9, transition: "fill 120ms" },
  "input:focus-visible + svg": focusOutline(theme),
}));

export function StarRatingQuestion({ name, label, required, localize }: FieldProps & { localize: Localize }) {
  // Serves both as the group's id and as the shared name that makes the radio buttons exclude one
  // another.
  const id = useFieldId(name);
  const field = useFormField<string>(name, "");
  const [hovered, setHovered] = useState(0);
  // An empty answer, or one that is no number, becomes 0, which matches no star since they count
  // from 1.
  const selected = Number(field.value) || 0;
  return (
    <FieldGroup id={id} kind="radio" label={label} required={required} field={field}>
      <Row onMouseLeave={() => setHovered(0)}>
        {RATING_LABELS.map((key, index) => {
          // The order of RATING_LABELS sets the value: its first label stands for 1 star. Stars
          // fill up to the larger of choice and hover: with 2 chosen, hovering over the fourth
          // fills 4, while hovering over the first still shows 2. The first star takes the field's
          // ref, so focus set by the form lands there.
          const stars = index + 1;
          return (
            <StarBox key={key} isFilled={stars <= Math.max(selected, hovered)} onMouseEnter={() => setHovered(stars)}>
              <CoveringInput
                ref={index === 0 ? field.ref : undefined}
                type="radio"
                name={id}
                value={stars}
                checked={stars === selected}
                aria-label={`${localize("rate_as")} ${localize(key)}`}
                onChange={() => field.onChange(String(stars))}
                onMouseDown={keepFocus}
              />
              <Star width={45} height={45} aria-hidden />
            </StarBox>
          );
        })}
      </Row>
      <Ends aria-hidden>
        <span>{localize("poor")}</span>
        <span>{localize("excellent")}</span>
      </Ends>
    </FieldGroup>
  );
}
