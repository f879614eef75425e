/*
 * Shows the loader with an inline image and with a video that stays loading.
 */
import { useState } from "react";
import { MediaLoader } from "./MediaLoader";

/**
 * Encoding escapes the # of the colours, which would otherwise begin the URL's fragment.
 */
const IMAGE = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 180"><path fill="#9cc7e8" d="M0 0h320v180H0z"/><circle cx="250" cy="50" r="22" fill="#ffd76a"/><path d="M0 180l90-90 60 50 60-70 110 110z" fill="#3f7d5a"/></svg>',
)}`;

export function WithImage() {
  return <MediaLoader src={IMAGE} alt="Hills in the morning" width={320} height={180} style={{ borderRadius: 8 }} />;
}

export function StillLoading() {
  // Nothing is appended to this source, so no frame ever arrives.
  const [film] = useState(() => URL.createObjectURL(new MediaSource()));
  return (
    <MediaLoader variant="video" src={film} controls muted ariaLabel="Tour of the inbox" width={320} height={180} />
  );
}
