/*
 * Lets the owner choose the widget's color from the swatches of the current theme or set a custom
 * one. The parent holds the color, and both ways report a new one through the same `onChange`.
 */
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { Text } from "@/design-system/text/Text";
import type { WidgetPreviewConfig } from "../../preview/preview-config";
import styles from "./ColorSection.module.css";
import { CustomColor } from "./CustomColor";
import { Swatch } from "./Swatch";
import { isPaletteColor, isSameColor, WIDGET_PALETTE } from "./widget-palette";

interface ColorSectionProps {
  theme: WidgetPreviewConfig["themeVariant"];
  color: string;
  onChange: (color: string) => void;
}

/**
 * A color outside the theme's palette selects the custom swatch. Since palettes are looked up by
 * theme, the selection is worked out anew whenever the theme changes.
 */
export function ColorSection({ theme, color, onChange }: ColorSectionProps) {
  return (
    <FieldGroup role="group" aria-labelledby="widget-color-title">
      <Text bold id="widget-color-title">
        Color
      </Text>
      <div className={styles.colors}>
        {WIDGET_PALETTE[theme].map(({ name, value }) => (
          <Swatch
            key={name}
            name={name}
            color={value}
            selected={isSameColor(value, color)}
            onSelect={() => onChange(value)}
          />
        ))}
        <CustomColor color={color} selected={!isPaletteColor(theme, color)} onSelect={onChange} />
      </div>
    </FieldGroup>
  );
}
