/** The search that is on screen: the map, the one box, or the form, which the box's hint leads to as well. */
export type DomiqaSearchPath = 'COMPLETE_SEARCH' | 'FAST_SEARCH' | 'GUIDED_SEARCH' | 'GUIDED_FAST';
