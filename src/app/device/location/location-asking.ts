// The router's pages and the network measurement both ask for the location, and each must know of the other.

/** Since the version after it, Android asks for the location in the background on its own. */
export const LAST_OLD_ANDROID = 9;

/** Stored on older phones: "1" once the customer was asked on the way to their router, "2" once also for the measurement. */
export const ASKED_ON_OLD_PHONE = 'weplanCampaignVersion9';
