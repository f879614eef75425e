/*
 * Applies the chosen theme to a document's body as a class and shares it with the subtree through
 * a context. The choice is first resolved to light or dark, then layout effects set the class and
 * the custom style variables. The provider does not store the choice: setTheme goes to the owner's
 * callback, and a new theme comes back as a prop.
 */
import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { noop } from "../async/noop";
import { desktopBridge } from "../desktop/desktop-bridge.instance";
import { useMediaQuery } from "../react/use-media-query";
import { DARK_SCHEME, invertTheme as invert, resolveTheme } from "./resolve-theme";
import { type EffectiveTheme, type Theme, ThemeClassName } from "./theme.types";

type StyleVariables = Record<string, string>;

interface ThemeContextValue {
  theme: Theme;
  systemTheme: EffectiveTheme;
  setTheme: (theme: Theme) => void;
  setCustomVariables: (variables: StyleVariables) => void;
}

/**
 * The null default lets useTheme detect a missing provider.
 */
const ThemeContext = createContext<ThemeContextValue | null>(null);

export function useTheme(): ThemeContextValue {
  const context = useContext(ThemeContext);
  if (!context) throw new Error("useTheme must be used within a ThemeProvider");
  return context;
}

function setThemeClass(body: HTMLElement, theme: EffectiveTheme): void {
  body.classList.remove(ThemeClassName.light, ThemeClassName.dark);
  body.classList.add(ThemeClassName[theme]);
}

/** Disables transitions while switching, or each component would fade to the new theme at its own pace. */
function switchTheme(body: HTMLElement, theme: EffectiveTheme): void {
  const isSwitch = !body.classList.contains(ThemeClassName[theme]);
  if (isSwitch) body.classList.add(ThemeClassName.switching);
  setThemeClass(body, theme);
  if (!isSwitch) return;
  // Reading the height forces the browser to apply the new styles while transitions are still
  // disabled. Without it, adding and removing the class would merge into one update and the
  // transitions would run.
  void body.offsetHeight;
  body.classList.remove(ThemeClassName.switching);
}

interface ThemeProviderProps {
  children: ReactNode;
  theme?: Theme;
  onSetTheme?: (theme: Theme) => void;
  customVariables?: StyleVariables;
  targetDocument?: Document;
  /** Renders the subtree in the opposite theme. */
  invertTheme?: boolean;
}

export function ThemeProvider({
  children,
  theme = "system",
  onSetTheme = noop,
  customVariables,
  targetDocument,
  invertTheme = false,
}: ThemeProviderProps) {
  const systemTheme: EffectiveTheme = useMediaQuery(DARK_SCHEME) ? "dark" : "light";
  const [variables, setCustomVariables] = useState<StyleVariables | undefined>(customVariables);
  const isApplied = useRef(false);
  // "system" is replaced before the call, so resolveTheme makes no media query of its own here. A
  // dark system with invertTheme gives light.
  const effective = resolveTheme(theme === "system" ? systemTheme : theme, invertTheme);

  useLayoutEffect(() => {
    const { body } = targetDocument ?? document;
    // The first run has no earlier theme to switch from, so it sets the class directly. Being a
    // layout effect, it runs before the browser paints.
    if (isApplied.current) switchTheme(body, effective);
    else setThemeClass(body, effective);
    isApplied.current = true;
  }, [effective, targetDocument]);

  useEffect(() => {
    // The desktop shell follows the main document only; a provider for another document leaves it
    // alone.
    if (!targetDocument) void desktopBridge().changeTheme(effective);
  }, [effective, targetDocument]);

  useLayoutEffect(() => {
    const { style } = (targetDocument ?? document).body;
    for (const [name, value] of Object.entries(variables ?? {})) style.setProperty(name, value);
  }, [variables, targetDocument]);

  const context = useMemo(
    () => ({ theme: invertTheme ? invert(theme) : theme, systemTheme, setTheme: onSetTheme, setCustomVariables }),
    [theme, invertTheme, systemTheme, onSetTheme],
  );
  return <ThemeContext value={context}>{children}</ThemeContext>;
}
