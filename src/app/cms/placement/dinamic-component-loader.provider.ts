import { DestroyRef, Injectable, Injector, Type, ViewContainerRef, inject } from '@angular/core';
import { JsonRecord, readList, readRecord, readText } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CMS_MODULE } from '../block/block';
import { CmsModuleKeys } from '../models/cms-page.model';
import { CmsModuleToComponentProvider } from './cms-module-to-component.provider';

enum ModuleDesignType {
  HEADER = 0,
  CONTENT = 1,
  FOOTER = 2,
}

type Container = ViewContainerRef | undefined;

/** Where a page takes its blocks: an anchor for each module of its list, and a footer and a header for some. */
interface PageContainers {
  anchors: readonly ViewContainerRef[];
  footer: Container;
  header: Container;
}

const NO_PAGE: PageContainers = { anchors: [], footer: undefined, header: undefined };

interface Placement {
  module: JsonRecord;
  container: ViewContainerRef;
  /** How often the container had been cleared when the block was asked for. */
  clearing: number;
  component: Promise<Type<unknown> | undefined>;
}

/** Turns the modules of a page into blocks on screen. */
@Injectable({ providedIn: 'root' })
export class DinamicComponentLoaderProvider {
  static readonly cmsModuleKey = 'cmsModule';

  private readonly mapper = inject(CmsModuleToComponentProvider);
  private readonly logs = inject(LogsProvider);
  private readonly clearings = new WeakMap<ViewContainerRef, number>();
  private containers = NO_PAGE;

  /** Call it in the same turn as `presentDinamicPageModules`: all pages share this service. */
  setRootViewContainerRefGrid(anchors?: readonly ViewContainerRef[], footer?: Container, header?: Container): void {
    this.containers = { anchors: anchors ?? [], footer, header };
  }

  clearDinamicViewsReferenceGrid(anchors?: readonly ViewContainerRef[], footer?: Container, header?: Container): void {
    for (const container of [...(anchors ?? []), footer, header]) {
      if (!container) continue;
      this.clearings.set(container, this.clearingsOf(container) + 1);
      container.clear();
    }
  }

  /** Resolves when every block whose code loads is in its place. Blocks of a page that is gone are dropped. */
  async presentDinamicPageModules(modules: readonly JsonRecord[] = [], onlyContent = false): Promise<void> {
    const placements = modules.flatMap((module, index) => this.plan(module, index, onlyContent));
    // Kept, they would hold the page in memory after it was left.
    this.containers = NO_PAGE;
    await Promise.all(placements.map(({ component }) => component));
    for (const placement of placements) await this.place(placement);
  }

  /** A recommendation holds modules of its own, which share its place. */
  private plan(module: JsonRecord, index: number, onlyContent: boolean): Placement[] {
    const { MODULE_TYPE, MODULE_RECOMENDATION_ID } = CmsModuleKeys;
    if (module[MODULE_TYPE] !== MODULE_RECOMENDATION_ID) return this.planOne(module, index, onlyContent);
    return readList(module[MODULE_RECOMENDATION_ID], readRecord).flatMap((one) =>
      this.planOne(one, index, onlyContent),
    );
  }

  private planOne(module: JsonRecord, index: number, onlyContent: boolean): Placement[] {
    const contentType = readText(module[CmsModuleKeys.MODULE_APP_CONTENT_TYPE]);
    const moduleType = readText(module[CmsModuleKeys.MODULE_TYPE]);
    const design = this.designOf(moduleType, contentType);
    const container = this.containerOf(design, index);
    if (!container || (onlyContent && design === ModuleDesignType.HEADER)) return [];
    const component = this.mapper.mapToComponent(moduleType, contentType);
    return [{ module, container, clearing: this.clearingsOf(container), component }];
  }

  private designOf(moduleType: string, contentType: string): ModuleDesignType {
    if (moduleType === CmsModuleToComponentProvider.dashboardFooterModuleTypeId) return ModuleDesignType.FOOTER;
    const headerTypes = [CmsModuleToComponentProvider.dashboardHeaderAppContentTypeId, 'bannerDashboard'];
    return headerTypes.includes(contentType) ? ModuleDesignType.HEADER : ModuleDesignType.CONTENT;
  }

  private containerOf(design: ModuleDesignType, index: number): Container {
    const { anchors, footer, header } = this.containers;
    if (design === ModuleDesignType.FOOTER) return footer;
    return design === ModuleDesignType.HEADER ? header : anchors[index];
  }

  private async place({ module, container, clearing, component }: Placement): Promise<void> {
    const type = await component;
    const isGone = container.injector.get(DestroyRef).destroyed || this.clearingsOf(container) !== clearing;
    if (!type || isGone) return;
    const before = container.length;
    try {
      const providers = [{ provide: CMS_MODULE, useValue: module }];
      const injector = Injector.create({ providers, parent: container.injector });
      container.createComponent(type, { injector }).changeDetectorRef.detectChanges();
    } catch (error) {
      // A block that breaks takes only itself off the page.
      while (container.length > before) container.remove();
      this.logs.errorLog('DinamicComponentLoaderProvider', `${type.name} KO: ${String(error)}`);
    }
  }

  private clearingsOf(container: ViewContainerRef): number {
    return this.clearings.get(container) ?? 0;
  }
}
