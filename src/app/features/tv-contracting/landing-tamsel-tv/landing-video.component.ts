import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  effect,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { YouTubePlayer } from '@angular/youtube-player';

/** A player whose script is blocked says nothing at all. */
const LOAD_PATIENCE = 10_000;
const VOLUME = 70;

/** A video that starts by itself and repeats. */
@Component({
  selector: 'landing-video',
  imports: [YouTubePlayer],
  template: `
    <youtube-player
      disablePlaceholder
      [videoId]="videoId()"
      [width]="560"
      [height]="315"
      [playerVars]="playerVars()"
      (ready)="start()"
      (error)="onFailure()()"
    />
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      width: 100%;
      max-width: 560px;
      aspect-ratio: 16 / 9;
      margin-inline: auto;
      border-radius: var(--radius-m);
      background: var(--ink);
    }

    :host ::ng-deep iframe {
      display: block;
      width: 100%;
      height: auto;
      aspect-ratio: 16 / 9;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LandingVideoComponent {
  readonly videoId = input.required<string>();
  readonly muted = input(false);
  /** An input, since the landing loads and places this component by itself. */
  readonly onFailure = input.required<() => void>();

  private readonly player = viewChild.required(YouTubePlayer);
  private readonly isReady = signal(false);
  private readonly giveUp = setTimeout(() => this.onFailure()(), LOAD_PATIENCE);
  /** Browsers let a video start by itself only without sound. One video repeats only as a list of its own. */
  protected readonly playerVars = computed<YT.PlayerVars>(() => ({
    autoplay: 1,
    playsinline: 1,
    mute: 1,
    modestbranding: 1,
    rel: 0,
    loop: 1,
    playlist: this.videoId(),
  }));

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.giveUp));
    effect(() => {
      if (!this.isReady()) return;
      if (this.muted()) this.player().mute();
      else this.player().unMute();
    });
  }

  protected start(): void {
    clearTimeout(this.giveUp);
    this.isReady.set(true);
    this.player().setVolume(VOLUME);
    // Right after telling that it is ready, the player cues its video, which would stop it again.
    queueMicrotask(() => this.player().playVideo());
  }
}
