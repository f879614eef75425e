/*
 * Supplies the Emotion theme to the widget's components, built from the store's theme, direction
 * and mobile flag.
 */
import { ThemeProvider } from "@emotion/react";
import { type ReactNode, useMemo, useState } from "react";
import { useWidgetSelector } from "../store/store-context";
import { resolveTheme } from "./resolve-theme";

/** In a preview the theme follows the store. Elsewhere it is computed once. */
export function WidgetThemeProvider({ children }: { children: ReactNode }) {
  const current = useWidgetSelector((store) => {
    const { config, rtl, mobile, isPreview } = store.getApplicationState();
    return { stored: config.theme, rtl, mobile, isPreview };
  });
  // State keeps the object of the first render. Outside a preview the memo therefore sees the same
  // key, and later store changes don't rebuild the theme.
  const [initial] = useState(current);
  const inputs = current.isPreview ? current : initial;
  const theme = useMemo(() => resolveTheme(inputs.stored, inputs), [inputs]);
  return <ThemeProvider theme={theme}>{children}</ThemeProvider>;
}
