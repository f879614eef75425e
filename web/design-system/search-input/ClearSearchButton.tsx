import type { ComponentProps } from "react";
import { Button } from "../button/Button";
import { goOnToField } from "../focus/go-on-to-field";

const SEARCH_FIELD = 'input[type="search"]';

interface ClearSearchButtonProps extends Pick<ComponentProps<typeof Button>, "kind" | "size"> {
  onClear: () => void;
}

/** Stands where a search has found nothing. Another one mostly follows, so the nearest search field gets the focus. */
export function ClearSearchButton({ onClear, ...button }: ClearSearchButtonProps) {
  return (
    <Button
      {...button}
      onClick={({ currentTarget }) => {
        onClear();
        goOnToField(currentTarget.closest(`:has(${SEARCH_FIELD})`)?.querySelector<HTMLElement>(SEARCH_FIELD));
      }}
    >
      Clear search
    </Button>
  );
}
