import { type CSSObject, type Interpolation, type Theme, ThemeContext, useTheme } from "@emotion/react";
import styled, { type StyledComponent } from "@emotion/styled";
import { isPlainObject, mapValues, pickBy, toMerged } from "es-toolkit";
import { createElement, type FunctionComponent, type JSX, useMemo } from "react";

/** Layout and text props that every kit element accepts. */
export interface KitProps {
  flexFill?: boolean;
  flexFit?: boolean;
  noShrink?: boolean;
  ellipsis?: boolean;
  nowrap?: boolean;
  /** Decides the outline on focus, instead of the browser. */
  isFocusVisible?: boolean;
  preserveLines?: boolean;
  textWrap?: boolean;
}

/** The props by which a theme's overrides may differ. */
const STATES = ["own", "system", "active"] as const;
type StateProps = { [State in (typeof STATES)[number]]?: boolean };
type Overrides = Record<string, unknown>;

export const ELLIPSIS: CSSObject = { whiteSpace: "nowrap", overflow: "hidden", textOverflow: "ellipsis" };
export const TEXT_WRAP: CSSObject = {
  wordWrap: "break-word",
  overflowWrap: "break-word",
  wordBreak: "break-word",
  // Wrapping thousands of kerned letters without a blank takes seconds.
  fontKerning: "none",
};

const layoutStyles = (props: KitProps): Interpolation => [
  props.flexFill && { flexGrow: 1, maxWidth: "100%" },
  props.flexFit && { flexGrow: 0 },
  props.noShrink && { flexShrink: 0 },
  props.ellipsis && ELLIPSIS,
  props.nowrap && { whiteSpace: "nowrap" },
  props.isFocusVisible !== undefined && { "&:focus": { outlineStyle: props.isFocusVisible ? "auto" : "none" } },
  props.preserveLines && { whiteSpace: "pre-line" },
  props.textWrap && TEXT_WRAP,
];

function recordAt(source: object, key: string): Overrides {
  const value: unknown = Reflect.get(source, key);
  return isPlainObject(value) ? value : {};
}

function findOverrides(theme: Theme, name: string, props: StateProps): Overrides {
  const overrides = recordAt(theme, name);
  return STATES.filter((state) => props[state]).reduce(
    (merged, state) => toMerged(merged, recordAt(overrides, state)),
    overrides,
  );
}

function themeStyles(theme: Theme, name: string, props: StateProps): CSSObject {
  return mapValues(recordAt(findOverrides(theme, name, props), "css"), (value) => {
    const isByState = isPlainObject(value) && ("default" in value || "active" in value);
    return (isByState ? value[props.active ? "active" : "default"] : value) as CSSObject[string];
  });
}

/** Inside a section, the overrides nested under its name apply: `AgentBar.IconButton` to the bar's icon buttons. */
function withSection<Props extends StateProps>(Element: FunctionComponent<Props>, name: string) {
  function Section(props: Props) {
    const theme = useTheme();
    const { own, system, active } = props;
    const sectionTheme = useMemo(() => {
      const nested = pickBy(findOverrides(theme, name, { own, system, active }), (_, key) => /^[A-Z]/.test(key));
      return { ...theme, ...nested };
    }, [theme, own, system, active]);
    return <ThemeContext value={sectionTheme}>{createElement(Element, props)}</ThemeContext>;
  }
  return Object.assign(Section, { toString: () => Element.toString() });
}

interface KitOptions {
  /** The kit name, under which a theme overrides the element's styles. */
  displayName: string;
  section?: boolean;
}

export type KitComponent<Tag extends keyof JSX.IntrinsicElements, Props = unknown> = FunctionComponent<
  JSX.IntrinsicElements[Tag] & KitProps & StateProps & Props
> & { __ui_kit_name: string };

/**
 * Like Emotion's `styled`, for elements that a theme can address or that take the layout props. The result also works
 * as a selector in other styles.
 */
export function kitElement<Tag extends keyof JSX.IntrinsicElements>(tag: Tag, { displayName, section }: KitOptions) {
  return <Props extends object = object>(
    ...styles: (TemplateStringsArray | Interpolation<Props & StateProps & { theme: Theme }>)[]
  ): KitComponent<Tag, Props> => {
    const create = styled(tag, { target: `qtro-${displayName}` }) as (...styles: unknown[]) => StyledComponent<object>;
    const Element = styled(create(...styles), { target: `qtro-${displayName}` })<KitProps & StateProps>((props) => [
      layoutStyles(props),
      themeStyles(props.theme, displayName, props),
    ]);
    const component = section ? withSection(Element, displayName) : Element;
    return Object.assign(component, { __ui_kit_name: displayName }) as unknown as KitComponent<Tag, Props>;
  };
}
