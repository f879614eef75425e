/*
 * Draws a recording's waveform as a slider for seeking by mouse or keyboard. The same bars are
 * rendered twice, and the upper copy is clipped to the share already played. Pointer positions are
 * handled as shares from 0 to 1 and turned into seconds with the duration. The component keeps
 * just the hover state, while the playing time comes from the parent and changes go back through
 * its callbacks.
 */
import { clamp } from "es-toolkit";
import { type KeyboardEvent, type MouseEvent, useMemo, useState } from "react";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import styles from "./AudioMessage.module.css";
import { formatAudioTime, reducePeaks } from "./audio-peaks";

/**
 * Used for both the view box and the element's style, so one SVG unit is one CSS pixel.
 */
const WIDTH = 160;
const HEIGHT = 28;
const BAR_WIDTH = 2;
const BAR_STEP = 4;
/**
 * 160 / 4 gives 40 bars, each 2 wide with a gap of 2.
 */
const BAR_COUNT = Math.floor(WIDTH / BAR_STEP);
/**
 * Keeps silent stretches, and the placeholder shown while loading, visible as a row of dots.
 */
const MIN_BAR_HEIGHT = 2;
/**
 * In seconds, for one press of an arrow key.
 */
const SEEK_STEP = 5;

interface WaveformSliderProps {
  /** Absent while the recording loads. */
  peaks?: number[];
  duration: number;
  currentTime: number;
  disabled: boolean;
  /**
   * The keyboard passes false for autoplay, so stepping leaves a paused recording paused. A click
   * leaves it out and gets the receiver's default.
   */
  onSeek: (time: number, autoplay?: boolean) => void;
  onTogglePlay: () => void;
}

/**
 * With the track's left edge at 200 and a width of 160, a pointer at 240 gives 0.25. The clamp
 * holds positions just outside the edges within the track.
 */
function getShare({ clientX, currentTarget }: MouseEvent): number {
  const { left, width } = currentTarget.getBoundingClientRect();
  return clamp((clientX - left) / width, 0, 1);
}

export function WaveformSlider({ peaks, duration, currentTime, disabled, onSeek, onTogglePlay }: WaveformSliderProps) {
  const [hovered, setHovered] = useState<number>();
  // Held in state and not in a ref, because the tooltip needs the mounted element: setting it
  // causes the render that can show the tooltip.
  const [marker, setMarker] = useState<HTMLElement | null>(null);
  // Memoised because every time update and pointer move renders the slider again, while the bars
  // depend on the peaks alone.
  const bars = useMemo(
    () => (
      <svg viewBox={`0 0 ${WIDTH} ${HEIGHT}`} preserveAspectRatio="none" aria-hidden>
        {(peaks ? reducePeaks(peaks, BAR_COUNT) : new Array<number>(BAR_COUNT).fill(0)).map((peak, at) => {
          // A peak of 0.5 gives a height of 14 and a top of 7, which centres the bar. A peak of 0
          // is raised to 2, with a top of 13.
          const height = Math.floor(clamp(peak * HEIGHT, MIN_BAR_HEIGHT, HEIGHT));
          const x = at * BAR_STEP;
          return <rect key={x} x={x} y={(HEIGHT - height) / 2} width={BAR_WIDTH} height={height} rx={2} />;
        })}
      </svg>
    ),
    [peaks],
  );

  function onKeyDown(event: KeyboardEvent): void {
    const times: Record<string, number> = {
      ArrowLeft: currentTime - SEEK_STEP,
      ArrowRight: currentTime + SEEK_STEP,
      Home: 0,
      End: duration,
    };
    const time = times[event.key];
    // Compared with undefined because Home maps to 0. At 3 s, the left arrow asks for -2 and is
    // clamped to 0.
    if (time !== undefined) onSeek(clamp(time, 0, duration), false);
    else if (event.key === " " || event.key === "Enter") onTogglePlay();
    else return;
    // Stops handled keys from scrolling the page. Others, such as Tab, have returned above and
    // keep their default.
    event.preventDefault();
  }

  // A duration of 0 would give NaN. At 15 s of 60 the progress is 0.25, so the played copy is
  // clipped by 75% from the right.
  const progress = duration ? clamp(currentTime / duration, 0, 1) : 0;
  return (
    <div
      className={styles.track}
      style={{ width: WIDTH, height: HEIGHT }}
      role="slider"
      aria-label="Audio slider"
      aria-valuemin={0}
      aria-valuemax={Math.round(duration)}
      aria-valuenow={Math.round(currentTime)}
      aria-valuetext={formatAudioTime(currentTime)}
      aria-disabled={disabled}
      tabIndex={disabled ? -1 : 0}
      data-testid="waveform-track"
      {...(!disabled && {
        onKeyDown,
        onClick: (event: MouseEvent) => onSeek(getShare(event) * duration),
        onPointerMove: (event: MouseEvent) => setHovered(getShare(event)),
        onPointerLeave: () => setHovered(undefined),
      })}
    >
      <div className={styles.bars}>{bars}</div>
      <div className={styles.played} style={{ clipPath: `inset(0 ${100 - progress * 100}% 0 0)` }}>
        {bars}
      </div>
      {hovered !== undefined && (
        <>
          <span ref={setMarker} className={styles.marker} style={{ left: `${hovered * 100}%` }} />
          {marker && (
            <Tooltip kind="invert" placement="top" offsetMainAxis={12} portal isVisible referenceElement={marker}>
              {formatAudioTime(hovered * duration)}
            </Tooltip>
          )}
        </>
      )}
    </div>
  );
}
