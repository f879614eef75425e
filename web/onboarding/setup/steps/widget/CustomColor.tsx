import { startTransition, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Input } from "@/design-system/input/Input";
import { Palette } from "@/icons/lib/Palette";
import styles from "./ColorSection.module.css";
import { Swatch } from "./Swatch";
import { DEFAULT_CUSTOM_COLOR, parseHexColor } from "./widget-palette";

interface CustomColorProps {
  /** The widget's color, which is the custom one while `selected`. */
  color: string;
  selected: boolean;
  onSelect: (color: string) => void;
}

/** One color of the owner's own, from the system's color picker or typed as a hex value. */
export function CustomColor({ color, selected, onSelect }: CustomColorProps) {
  const [customColor, setCustomColor] = useState(selected ? color.toUpperCase() : undefined);
  const [text, setText] = useState(customColor ?? "");
  const picker = useRef<HTMLInputElement>(null);

  function keep(value: string | undefined): void {
    setCustomColor(value);
    setText(value ?? "");
  }

  /** The picker reports every color that the pointer passes. */
  function pick(value: string): void {
    keep(value);
    startTransition(() => onSelect(value));
  }

  function finishTyping(): void {
    const typed = parseHexColor(text);
    keep(typed ?? customColor);
    // Whoever only passes the field on the way to another doesn't choose its color.
    if (typed && typed !== customColor) onSelect(typed);
  }

  const openPicker = () => picker.current?.click();

  return (
    <div className={styles.custom}>
      {customColor === undefined ? (
        <Button kind="secondary" icon={Palette} aria-label="Custom color" onClick={openPicker} />
      ) : (
        <>
          <Swatch
            name="Custom"
            color={customColor}
            selected={selected}
            onSelect={() => {
              onSelect(customColor);
              openPicker();
            }}
          />
          <Input
            aria-label="Custom color hex value"
            className={styles.custom__hex}
            maxLength={7}
            spellCheck={false}
            value={text}
            onChange={({ target }) => setText(target.value)}
            onBlur={finishTyping}
            onKeyDown={({ key }) => key === "Enter" && finishTyping()}
          />
        </>
      )}
      <input
        ref={picker}
        type="color"
        aria-hidden
        tabIndex={-1}
        className={styles.custom__picker}
        value={customColor ?? DEFAULT_CUSTOM_COLOR}
        onChange={({ target }) => pick(target.value.toUpperCase())}
      />
    </div>
  );
}
