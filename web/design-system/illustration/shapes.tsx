import type { ReactNode } from "react";
import type { IconComponent } from "@/icons/icon-component";
import type { Tone } from "./Illustration";
import styles from "./Illustration.module.css";

/** The top left corner, within the `Panel` or `Illustration` around the shape. */
interface Placed {
  x: number;
  y: number;
  tone?: Tone;
}

interface Sized extends Placed {
  width: number;
  height: number;
}

function Group({ x, y, tone, children }: Placed & { children: ReactNode }) {
  return (
    <g transform={`translate(${x} ${y})`} data-tone={tone}>
      {children}
    </g>
  );
}

/** A raised card. Its children are placed relative to its corner. */
export function Panel({ width, height, children, ...place }: Sized & { children?: ReactNode }) {
  return (
    <Group {...place}>
      <rect width={width} height={height} rx={10} className={styles.panel} />
      {children}
    </Group>
  );
}

const LINE_PITCH = 10;

/** Placeholder text: one bar for each width. With `heading`, the first is darker. */
export function Lines({
  widths,
  heading = false,
  ...place
}: Placed & { widths: readonly number[]; heading?: boolean }) {
  return (
    <Group {...place}>
      {widths.map((width, at) => (
        <rect
          // biome-ignore lint/suspicious/noArrayIndexKey: a line is identified by its position.
          key={at}
          y={at * LINE_PITCH}
          width={width}
          height={5}
          rx={2.5}
          className={heading && at === 0 ? styles.heading : styles.line}
        />
      ))}
    </Group>
  );
}

/** Real text, for the few words that carry the idea. */
export function Words({
  size = 10,
  muted = false,
  children,
  ...place
}: Placed & { size?: number; muted?: boolean; children: string }) {
  return (
    <Group {...place}>
      <text y={size * 0.85} fontSize={size} className={muted ? styles.muted : styles.words}>
        {children}
      </text>
    </Group>
  );
}

/** A chat message, as large as its lines. An `own` one is filled with the tone. */
export function Bubble({ widths, own = false, ...place }: Placed & { widths: readonly number[]; own?: boolean }) {
  return (
    <Group {...place}>
      <g className={own ? styles.own : undefined}>
        <rect
          width={Math.max(...widths) + 20}
          height={widths.length * LINE_PITCH + 13}
          rx={9}
          className={styles.bubble}
        />
        <Lines x={10} y={9} widths={widths} />
      </g>
    </Group>
  );
}

/** An avatar. */
export function Person({ size = 22, ...place }: Placed & { size?: number }) {
  return (
    <Group {...place}>
      <g transform={`scale(${size / 24})`}>
        <circle cx={12} cy={12} r={12} className={styles.soft} />
        <circle cx={12} cy={9.5} r={4} className={styles.solid} />
        <path d="M4.4 21.3a7.9 7.9 0 0 1 15.2 0 12 12 0 0 1-15.2 0Z" className={styles.solid} />
      </g>
    </Group>
  );
}

/** One of our icons on a tile. */
export function IconTile({ icon: Source, size = 28, ...place }: Placed & { icon: IconComponent; size?: number }) {
  return (
    <Group {...place}>
      <rect width={size} height={size} rx={size * 0.3} className={styles.solid} />
      <Source
        aria-hidden
        x={size * 0.2}
        y={size * 0.2}
        width={size * 0.6}
        height={size * 0.6}
        className={styles.icon}
      />
    </Group>
  );
}

/** A status or tag. */
export function Chip({ width, children, ...place }: Placed & { width: number; children: string }) {
  return (
    <Group {...place}>
      <rect width={width} height={16} rx={8} className={styles.soft} />
      <text x={width / 2} y={11} fontSize={8} textAnchor="middle" className={styles.ink}>
        {children}
      </text>
    </Group>
  );
}

/** A bar chart of values from 0 to 1. The highest bar stands out. */
export function Bars({ width, height, values, ...place }: Sized & { values: number[] }) {
  const pitch = width / (values.length - 0.35);
  const highest = Math.max(...values);
  return (
    <Group {...place}>
      {values.map((value, at) => (
        <rect
          // biome-ignore lint/suspicious/noArrayIndexKey: a bar is identified by its position.
          key={at}
          x={at * pitch}
          y={height * (1 - value)}
          width={pitch * 0.65}
          height={height * value}
          rx={4}
          className={value === highest ? styles.solid : styles.soft}
        />
      ))}
    </Group>
  );
}

/** A dotted line from one thing to what becomes of it. `d` is an SVG path. */
export function Connector({ d, tone }: { d: string; tone?: Tone }) {
  return <path d={d} data-tone={tone} className={styles.connector} />;
}
