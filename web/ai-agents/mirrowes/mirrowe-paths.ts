export const MIRROWES_PATH = "/team/mirrowes";
/** This and the next are pages of the bot builder. */
export const NEW_MIRROWE_PATH = `${MIRROWES_PATH}/stories/create`;
export const mirrowePath = (id: string): string => `${MIRROWES_PATH}/dashboard/${id}`;
