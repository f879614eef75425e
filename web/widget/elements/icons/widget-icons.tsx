/*
 * Gathers the widget's icons in one place. Most wrap an icon of the application, which gives it a
 * default size and hides it from screen readers unless labelled; the rest are stroked from a path
 * given here. The two side chevrons are the exception: one is a filled shape with fixed
 * dimensions, the other its mirror image.
 */
import { Add } from "@/icons/lib/Add";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { ArrowDownward } from "@/icons/lib/ArrowDownward";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import { Check } from "@/icons/lib/Check";
import { CheckCircle } from "@/icons/lib/CheckCircle";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { Close } from "@/icons/lib/Close";
import { Delete } from "@/icons/lib/Delete";
import { DeviceMobile } from "@/icons/lib/DeviceMobile";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { Emoji } from "@/icons/lib/Emoji";
import { FiletypeOther } from "@/icons/lib/FiletypeOther";
import { FileUpload } from "@/icons/lib/FileUpload";
import { Hourglass } from "@/icons/lib/Hourglass";
import { Image } from "@/icons/lib/Image";
import { Logout } from "@/icons/lib/Logout";
import { MoreHoriz } from "@/icons/lib/MoreHoriz";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { PlugDisconnected } from "@/icons/lib/PlugDisconnected";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { Time } from "@/icons/lib/Time";
import { createIcon, fromAppIcon, type WidgetIconProps } from "./create-icon";

/**
 * The factories run once, at module level. Called during a render, they would give a new component
 * type each time, and React would remount the icon.
 */
export const AlertIcon = fromAppIcon(AlertCircle);
export const ArrowDownIcon = fromAppIcon(ArrowDownward);
/**
 * The second argument is both the side of the view box and the default size, so it has to fit the
 * path's coordinates: 28 here, 24 if omitted.
 */
export const ArrowLeftIcon = createIcon("M22 14H6M13 7l-7 7 7 7", 28);
export const BinIcon = fromAppIcon(Delete);
/**
 * The frame is left open at two corners, where the slash from (3, 3) to (21, 21) passes through
 * it.
 */
export const BrokenPictureIcon = createIcon(
  "M8 4h9a3 3 0 0 1 3 3v9m-.9 3.1A3 3 0 0 1 17 20H7a3 3 0 0 1-3-3V7a3 3 0 0 1 .9-2.1M4 16l4-4c1-.9 2-.9 3 0l4 4M3 3l18 18",
);
export const CheckCircleIcon = fromAppIcon(CheckCircle);
export const CheckIcon = fromAppIcon(Check);
export const ChevronDownIcon = fromAppIcon(ChevronDown);
export const ChevronUpIcon = fromAppIcon(ChevronUp);
export const ClockIcon = fromAppIcon(Time);
export const CloseIcon = fromAppIcon(Close);
export const DisconnectedIcon = fromAppIcon(PlugDisconnected);
export const EmojiIcon = fromAppIcon(Emoji);
export const ExternalLinkIcon = fromAppIcon(OpenInNew);
export const FileIcon = fromAppIcon(FiletypeOther);
export const HourglassIcon = fromAppIcon(Hourglass);
export const LeaveIcon = fromAppIcon(Logout);
export const MailIcon = fromAppIcon(EmailLetter);
export const MobileIcon = fromAppIcon(DeviceMobile);
export const MoreIcon = fromAppIcon(MoreHoriz);
export const PictureIcon = fromAppIcon(Image);
export const PlusIcon = fromAppIcon(Add);
export const ScreenshotIcon = createIcon(
  "M4 11V8a3 3 0 0 1 3-3h3M22 5h3a3 3 0 0 1 3 3v3M28 21v3a3 3 0 0 1-3 3h-3M10 27H7a3 3 0 0 1-3-3v-3M10 12h12v8H10z",
  32,
);
/**
 * For an application icon the number changes only the default size, not the drawing's coordinates.
 */
export const SendIcon = fromAppIcon(ArrowUpward, 20);
/**
 * The speaker is the same subpath as in `SoundOnIcon`, so switching between the two changes only
 * the marks to its right.
 */
export const SoundOffIcon = createIcon("M4 10v4h3l5 4V6l-5 4zM16 10l4 4m0-4l-4 4");
export const SoundOnIcon = createIcon("M4 10v4h3l5 4V6l-5 4zM15.5 9a4 4 0 0 1 0 6M18 6a8 8 0 0 1 0 12");
export const ThumbDownIcon = fromAppIcon(ThumbDown);
export const ThumbUpIcon = fromAppIcon(ThumbUp);
export const UploadIcon = fromAppIcon(FileUpload);
export const VideoIcon = createIcon(
  "M15 10l6-3v10l-6-3M5 6h8a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V8a2 2 0 0 1 2-2z",
);

/** The arrow of scrolling rows: the lightbox's thumbnails and the carousel. */
export function ChevronRightIcon({ size: _size, ...props }: WidgetIconProps) {
  // `size` is taken out of the props so that it neither scales the arrow nor reaches the `svg` as
  // an attribute. An explicit `width` or `height` still applies.
  return (
    <svg width="8" height="13" viewBox="0 0 8 13" fill="#424D57" aria-hidden="true" {...props}>
      <path d="M1.5 0 8 6.5 1.5 13 0 11.5l5-5-5-5z" />
    </svg>
  );
}

export function ChevronLeftIcon(props: WidgetIconProps) {
  // A `style` from the caller replaces this one whole, so it has to repeat the transform to keep
  // the arrow pointing left.
  return <ChevronRightIcon style={{ transform: "scaleX(-1)" }} {...props} />;
}
