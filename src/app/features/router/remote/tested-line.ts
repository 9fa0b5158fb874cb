import { injectPageParam } from '@app/cms/navigation/page-param';
import { BlockLine } from '@app/customer/active-line/block-line';
import { navParam } from '@app/shell/navigation/nav-param';
import { injectHomeLine } from '../pieces/home-line';

/** The line that the page before has tested, which a message may have made inactive meanwhile. */
export const testedLineParam = navParam<BlockLine | undefined>('routerTestedLine');

/** For what follows from a test: it goes to the line that was tested. Without a test before it, to the active one. */
export const injectTestedLine = (): BlockLine | undefined => injectPageParam(testedLineParam) ?? injectHomeLine();
