import { tryBlocks } from '@testing/trials/try-blocks';
import { incidentsBlocks } from './incidents.blocks';

tryBlocks(incidentsBlocks);
