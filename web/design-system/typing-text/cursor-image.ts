const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="38" height="40" viewBox="0 0 38 40"><path d="M9 6l21 12.5-9.500 2.300L15 30z" fill="#131317" stroke="#fff" stroke-width="2.5" stroke-linejoin="round"/></svg>`;

/** An image URL of the cursor shown beside typing text. */
export const cursorImage = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
